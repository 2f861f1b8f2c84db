namespace DOzazuDezuded;

/// <summary>A node of a graph.</summary>
public interface INode
{
    int ID { get; }
}
