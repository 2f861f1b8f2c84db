namespace DOzazuDezuded;

/// <summary>
/// A record that is stored with its own type in front, so that a list of the base can hold any kind. The base reads what all have in common, and the
/// kind the rest.
/// </summary>
public abstract class TypedRecord<TBase> : ISerializeable where TBase : TypedRecord<TBase>
{
    public byte[] _Serialize(TypeIds ids)
    {
        var own = BaseItem.GetDataTypeID(ids, GetType());
        return [.. Bytes(own), .. WriteCommon(ids), .. WriteOwn(ids)];
    }

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        var kind = types[Read<short>(payload, ref position)]
            ?? throw new InvalidOperationException($"a stored {typeof(TBase).Name} is of a type that nobody knows");
        var record = (TBase)Create(kind);
        record.ReadCommon(payload, ref position, types);
        if (position < payload.Length) record.ReadOwn(payload, ref position, types);
        return record;
    }

    protected abstract byte[] WriteCommon(TypeIds ids);

    protected abstract void ReadCommon(byte[] payload, ref int position, TypesById types);

    protected virtual byte[] WriteOwn(TypeIds ids) => [];

    protected virtual void ReadOwn(byte[] payload, ref int position, TypesById types)
    {
    }
}
