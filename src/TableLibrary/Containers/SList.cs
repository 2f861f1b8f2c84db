namespace DOzazuDezuded;

/// <summary>A list that equals only itself and is stored as its elements, one after the other.</summary>
public sealed class SList<T> : List<T>, ISerializeable
{
    public SList()
    {
    }

    public SList(IEnumerable<T> elements) : base(elements)
    {
    }

    public byte[] _Serialize(TypeIds ids) => SerializeElements(this, ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        AddRange(UnSerializeElements<T>(payload, types));
        return this;
    }
}
