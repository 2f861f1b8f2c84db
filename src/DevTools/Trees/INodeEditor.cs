namespace Keepfall.Game;

/// <summary>A graph on the screen.</summary>
public interface INodeEditor
{
    IBaseNode? RootNode { get; }

    IBaseNode? ExitNode { get; }

    /// <summary>Sets the node filter that the queries apply when <c>isCheck</c> is true.</summary>
    void Check(Func<IBaseNode, bool> func);

    IEnumerable<IBaseNode> GetBaseNodes(bool isCheck);

    /// <summary>With <paramref name="isCheck"/>, only links between nodes that pass the filter.</summary>
    IEnumerable<IBaseLink> GetBaseLinks(bool isCheck);

    IEnumerable<IBaseLink> GetChildrenLinks(IBaseNode parent, bool isCheck);

    IBaseLink? GetLink(IBaseNode parent, IBaseNode child, bool isCheck);

    void AddNode(IBaseNode node);

    /// <summary>Also removes its links.</summary>
    void RemoveNode(IBaseNode node);

    void AddLink(IBaseLink link);

    void RemoveLink(IBaseLink link);
}
