namespace DOzazuDezuded;

/// <summary>Holds one value of any type and is stored with that type. Two without a value aren't equal.</summary>
public sealed class SObject(object? value) : ISerializeable, IEquatable<SObject>
{
    public object? ObjData = value;

    public SObject() : this(null)
    {
    }

    public byte[] _Serialize(TypeIds ids) => ObjData is null ? [] : Typed(ObjData, ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        ObjData = payload.Length == 0 ? null : ReadTyped(payload, ref position, types);
        return this;
    }

    public bool Equals(SObject? other) => ReferenceEquals(this, other) || ObjData is not null && ObjData.Equals(other?.ObjData);

    public override bool Equals(object? other) => Equals(other as SObject);

    public override int GetHashCode() => ObjData?.GetHashCode() ?? 0;

    /// <summary>A value behind the id of its type. The types within the value get their ids first.</summary>
    internal static byte[] Typed(object value, TypeIds ids)
    {
        var bytes = SerializeBaseTypeData(value, ids);
        return [.. Bytes(BaseItem.GetDataTypeID(ids, TypeOf(value))), .. bytes];
    }

    internal static object? ReadTyped(byte[] bytes, ref int position, TypesById types)
    {
        var type = types[Read<short>(bytes, ref position)] ?? throw new InvalidOperationException("a stored value is of a type that nobody knows");
        return UnSerializeBaseTypeData(bytes, type, ref position, types);
    }
}
