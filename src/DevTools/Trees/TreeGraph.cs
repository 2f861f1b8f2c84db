/*
 * Holds the nodes and links of one tree and computes where they go. Arrange first gets each node's
 * distance from the entry through Steps, turns it into a cell of row, column and lane, and then
 * turns cells into positions. Nodes and links must be added before that, and the entry node must
 * be among them. The queries read the same two lists, filtered on request.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The nodes and transitions of a tree, laid out on the screen in rows from left to right.</summary>
public sealed class TreeGraph : INodeEditor
{
    readonly List<TreeGraphNode> nodes = [];
    readonly List<TreeGraphLink> links = [];
    Func<IBaseNode, bool> passes = static _ => true;

    public IBaseNode? RootNode => nodes.Find(node => node.Action.id == NFActionInfo.Entry);

    public IBaseNode? ExitNode => nodes.Find(node => node.Action.id == NFActionInfo.Exit);

    public void Check(Func<IBaseNode, bool> func) => passes = func;

    public IEnumerable<IBaseNode> GetBaseNodes(bool isCheck) => nodes.Where(node => !isCheck || passes(node));

    public IEnumerable<IBaseLink> GetBaseLinks(bool isCheck) => links.Where(link => !isCheck || passes(link.ParentNode) && passes(link.ChildrenNode));

    public IEnumerable<IBaseLink> GetChildrenLinks(IBaseNode parent, bool isCheck) => GetBaseLinks(isCheck).Where(link => link.ParentNode == parent);

    /// <summary>
    /// If several transitions join the same two nodes, the one added first is returned.
    /// </summary>
    public IBaseLink? GetLink(IBaseNode parent, IBaseNode child, bool isCheck) =>
        GetChildrenLinks(parent, isCheck).FirstOrDefault(link => link.ChildrenNode == child);

    public void AddNode(IBaseNode node) => nodes.Add((TreeGraphNode)node);

    public void RemoveNode(IBaseNode node)
    {
        nodes.Remove((TreeGraphNode)node);
        // Links go with either of their nodes, or Steps would still walk to a node that is gone.
        links.RemoveAll(link => link.ParentNode == node || link.ChildrenNode == node);
    }

    public void AddLink(IBaseLink link) => links.Add((TreeGraphLink)link);

    public void RemoveLink(IBaseLink link) => links.Remove((TreeGraphLink)link);

    /// <summary>Places the nodes by their number of steps from the entry.</summary>
    /// <param name="columns">Steps in a row.</param>
    /// <param name="pitch">The distance from one node to the next.</param>
    /// <returns>The size of the whole graph.</returns>
    public Vector2 Arrange(int columns, Vector2 pitch)
    {
        var steps = Steps();
        // With 4 columns, step 6 lands in row 1, column 2. Nodes with equal steps share that cell
        // and get lanes 0, 1, 2 in the order in which they were added.
        foreach (var step in nodes.GroupBy(node => steps[node]))
            foreach (var (lane, node) in step.Index()) node.Cell = (step.Key / columns, step.Key % columns, lane);

        // Rows are taken in order because each one starts where the heights of those before it
        // end.
        var top = 0f;
        foreach (var row in nodes.GroupBy(node => node.Cell.Row).OrderBy(row => row.Key))
        {
            // The half pitch centres a node in its cell. Y is negative because rows run downwards
            // from the top.
            foreach (var node in row) (node.PosX, node.PosY) = ((node.Cell.Column + .5f) * pitch.X, -(top + (node.Cell.Lane + .5f) * pitch.Y));
            // The fullest cell sets the row's height: a highest lane of 2 makes it three pitches
            // high.
            top += (row.Max(node => node.Cell.Lane) + 1) * pitch.Y;
        }
        return new(columns * pitch.X, top);
    }

    /// <summary>
    /// Breadth-first search from the entry, so each node gets its smallest number of steps. TryAdd
    /// fails for a node that was already reached, which also ends loops in the tree.
    /// </summary>
    Dictionary<IBaseNode, int> Steps()
    {
        var steps = new Dictionary<IBaseNode, int> { [RootNode!] = 0 };
        var next = new Queue<IBaseNode>([RootNode!]);
        while (next.TryDequeue(out var node))
            foreach (var child in GetChildrenLinks(node, false).Select(link => link.ChildrenNode).Concat(EntriesOfParts(node)))
                if (child != ExitNode && steps.TryAdd(child, steps[node] + 1)) next.Enqueue(child);
        // The exit comes last, together with nodes that can't be reached.
        var last = steps.Values.Max() + 1;
        foreach (var node in nodes) steps.TryAdd(node, last);
        return steps;
    }

    /// <summary>
    /// Nodes that a child tree action starts count as its children, one step further on, without
    /// needing a link from it.
    /// </summary>
    IEnumerable<IBaseNode> EntriesOfParts(IBaseNode node) =>
        ((TreeGraphNode)node).Action is ChildTreeAction runner ? nodes.Where(other => runner.Entries.Contains(other.Action)) : [];
}
