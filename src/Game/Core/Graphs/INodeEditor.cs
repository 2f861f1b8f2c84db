namespace Keepfall.Game;

/// <summary>A graph on the screen.</summary>
public interface INodeEditor
{
    IBaseNode? RootNode { get; }

    IBaseNode? ExitNode { get; }

    /// <summary>Sets the test for all that is asked for with <c>isCheck</c>.</summary>
    void Check(Func<IBaseNode, bool> func);

    IEnumerable<IBaseNode> GetBaseNodes(bool isCheck);

    /// <summary>With <paramref name="isCheck"/>, those between nodes that pass the test.</summary>
    IEnumerable<IBaseLink> GetBaseLinks(bool isCheck);

    IEnumerable<IBaseLink> GetChildrenLinks(IBaseNode parent, bool isCheck);

    IBaseLink? GetLink(IBaseNode parent, IBaseNode child, bool isCheck);

    void AddNode(IBaseNode node);

    /// <summary>Its links go with it.</summary>
    void RemoveNode(IBaseNode node);

    void AddLink(IBaseLink link);

    void RemoveLink(IBaseLink link);
}
