namespace DOzazuDezuded;

/// <summary>A graph for callers that don't know its nodes' type.</summary>
public interface IMap
{
    void AddNode(object node);
    bool RemoveNode(object node);
    void SetRelation(object parent, object child);
    void RemoveRelation(object parent, object child);
    object[] GetParentNodes(object child);
    object[] GetChildNodes(object parent);
}
