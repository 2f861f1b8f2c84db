/*
 * Stores a graph as its nodes followed by its relations, and reads both back in that order into
 * the same instance.
 */
namespace DOzazuDezuded;

/// <summary>A graph that can be stored. It equals only itself.</summary>
public sealed class RichMap<T> : Map<T>, ISerializeable where T : class, INode, ISerializeable
{
    public byte[] _Serialize(TypeIds ids) => SerializeElements((object[])[Nodes, Relations], ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        Nodes = ReadValue<SList<T>>(payload, ref position, types);
        Relations = ReadValue<SDict<int, SList<int>>>(payload, ref position, types);
        return this;
    }
}
