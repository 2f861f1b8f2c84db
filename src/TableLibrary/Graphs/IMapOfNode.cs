namespace DOzazuDezuded;

public interface IMap<T>
{
    /// <summary>Replaces the node that has the same id, in its place.</summary>
    void AddNode(T node);

    /// <summary>Removes its relations as well.</summary>
    bool RemoveNode(T node);

    void SetRelation(T parent, T child);
    void RemoveRelation(T parent, T child);
    T[] GetParentNodes(T child);
    T[] GetChildNodes(T parent);
    T GetNode(int id);
    int[] GetAllNodeID();
}
