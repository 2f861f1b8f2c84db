namespace DOzazuDezuded;

/// <summary>Stored as its elements, one after the other.</summary>
public sealed class SHashSet<T> : HashSet<T>, ISerializeable
{
    public byte[] _Serialize(TypeIds ids) => SerializeElements(this, ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        UnionWith(UnSerializeElements<T>(payload, types));
        return this;
    }
}
