/*
 * Keeps the nodes in one list and the relations as lists of child ids under each parent's id, so
 * queries look nodes up by id. The typed methods do the work; the IMap versions first check and
 * cast their arguments, throwing an ArgumentException for null or a wrong type. Setting a relation
 * doesn't look for its nodes in the list, so both must be added before the relation is queried, or
 * GetNode throws.
 */
using System.Collections;

namespace DOzazuDezuded;

/// <summary>A directed graph of nodes with ids. Circles are allowed, but no node is its own child.</summary>
public class Map<T> : IMap<T>, IMap, IEnumerable<T> where T : class, INode
{
    const string Set = "设置", Remove = "移除";

    /// <summary>In the order in which they were added.</summary>
    protected SList<T> Nodes { get; set; } = [];

    /// <summary>The ids of each parent's children, in the order in which they were set.</summary>
    protected SDict<int, SList<int>> Relations { get; set; } = [];

    public void AddNode(T node)
    {
        if (Nodes.Contains(node)) return;
        // Relations hold ids only, so a node put in another's place takes over its parents and
        // children.
        var place = Nodes.FindIndex(other => other.ID == node.ID);
        if (place < 0) Nodes.Add(node);
        else Nodes[place] = node;
    }

    public bool RemoveNode(T node)
    {
        // Matches by id, so another object with the same id removes the stored node too.
        if (Nodes.RemoveAll(other => other.ID == node.ID) == 0) return false;
        Relations.Remove(node.ID);
        // The id must also leave the other parents' lists, or GetChildNodes would ask GetNode for
        // a node that is gone.
        foreach (var children in Relations.Values) children.Remove(node.ID);
        return true;
    }

    public void SetRelation(T parent, T child)
    {
        var children = ChildrenOf(parent, child, Set);
        if (!children.Contains(child.ID)) children.Add(child.ID);
    }

    public void RemoveRelation(T parent, T child) => ChildrenOf(parent, child, Remove).Remove(child.ID);

    /// <summary>
    /// Searches the children of every parent, as relations are kept in one direction only.
    /// </summary>
    public T[] GetParentNodes(T child) => [.. Relations.Where(entry => entry.Value.Contains(child.ID)).Select(entry => GetNode(entry.Key))];

    public T[] GetChildNodes(T parent) => Relations.TryGetValue(parent.ID, out var children) ? [.. children.Select(GetNode)] : [];

    public T GetNode(int id) => Nodes.Find(node => node.ID == id) ?? throw new KeyNotFoundException($"无法通过ID获取节点,不存在指定ID:{id}");

    public int[] GetAllNodeID() => [.. Nodes.Select(node => node.ID)];

    /// <summary>
    /// Adding or removing nodes during a loop over the graph makes the enumerator throw.
    /// </summary>
    public IEnumerator<T> GetEnumerator() => Nodes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void IMap.AddNode(object node) => AddNode(Known(node, "无法将空节点添加到图集合中", "无法添加节点到图集合中"));

    bool IMap.RemoveNode(object node) => RemoveNode(Known(node, "无法从图集合中移除空节点", "无法从图集合中移除节点"));

    void IMap.SetRelation(object parent, object child)
    {
        var (known, knownChild) = KnownPair(parent, child, Set);
        SetRelation(known, knownChild);
    }

    void IMap.RemoveRelation(object parent, object child)
    {
        var (known, knownChild) = KnownPair(parent, child, Remove);
        RemoveRelation(known, knownChild);
    }

    /// <summary>
    /// The array is really a T[], so a caller that stores another type in it gets an
    /// ArrayTypeMismatchException.
    /// </summary>
    object[] IMap.GetParentNodes(object child) => GetParentNodes(Related(child, "无法获取父节点,子节点"));

    object[] IMap.GetChildNodes(object parent) => GetChildNodes(Related(parent, "获取所有子节点,父节点"));

    SList<int> ChildrenOf(T parent, T child, string change)
    {
        // Called only for its exceptions: typed callers can pass null as well.
        KnownPair(parent, child, change);
        if (parent == child) throw new ArgumentException($"无法{change}节点的父子关系,父子节点相同");
        // Creates the list when the parent has none yet, also when called to remove a relation.
        if (!Relations.TryGetValue(parent.ID, out var children)) Relations.Add(parent.ID, children = []);
        return children;
    }

    static (T Parent, T Child) KnownPair(object? parent, object? child, string change)
    {
        var start = $"无法{change}节点的父子关系,";
        // Reports a null child before the parent's type is checked; if both are null, the parent
        // is reported.
        if (parent is not null && child is null) throw new ArgumentException($"{start}子节点为Null");
        return (Related(parent, start + "父节点"), Related(child, start + "子节点"));
    }

    static T Related(object? node, string start) =>
        node as T ?? throw new ArgumentException(node is null ? $"{start}为Null" : $"{start}类型不为{typeof(T).FullName}");

    static T Known(object? node, string missing, string wrong) =>
        node as T ?? throw new ArgumentException(node is null ? missing : $"{wrong},类型不一致.{node.GetType().FullName}->{typeof(T).FullName}");
}
