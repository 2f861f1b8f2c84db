namespace DOzazuDezuded;

/// <summary>A node that can be stored. A kind of node adds fields of its own through <see cref="SelfSerialize"/>.</summary>
/// <typeparam name="D">Its data.</typeparam>
public class RichNode<D> : INode, IData<IID, int>, ISerializeable where D : ISerializeable, new()
{
    public RichNode()
    {
    }

    public RichNode(int id) => ID = id;

    public int ID { get; set; }

    /// <summary>Never none: the reader expects it.</summary>
    public D Data { get; set; } = new();

    public Action<object, int>? OnDataChange { get; set; }

    int IData<IID, int>.Data
    {
        get => ID;
        set => ID = value;
    }

    public byte[] _Serialize(TypeIds ids)
    {
        using var stream = new MemoryStream();
        stream.Write([.. Bytes(ID), .. Framed(Data._Serialize(ids))]);
        SelfSerialize(stream, ids);
        return stream.ToArray();
    }

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        ID = Read<int>(payload, ref position);
        Data = (D)new D()._UnSerialize(ReadFramed(payload, ref position), types);
        SelfUnSerialize(payload, ref position, types);
        return this;
    }

    protected virtual void SelfSerialize(Stream stream, TypeIds ids)
    {
    }

    protected virtual void SelfUnSerialize(byte[] payload, ref int position, TypesById types)
    {
    }
}
