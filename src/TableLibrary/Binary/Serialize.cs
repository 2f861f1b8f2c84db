namespace DOzazuDezuded;

/// <summary>
/// The library's binary form, little-endian: single values, and lists of items behind a byte for the compression and a table of the types they name.
/// </summary>
public static partial class Serialize
{
    /// <summary>Compress and unpack streams of <see cref="CompressionType.Custom"/>.</summary>
    public static Func<byte[], byte[]>? CustomCompressFunc { get; set; }
    public static Func<byte[], byte[]>? CustomDecompressionFunc { get; set; }

    public static Type? SearchType(string name) => TypeRegistry.Find(name);

    public static byte[] SerializeData(CompressionType compression, BaseItem[] items)
    {
        var ids = new TypeIds();
        var stored = Pack(items, ids);
        return CompressionData(compression, [(byte)compression, .. PackTypes(ids), .. stored]);
    }

    /// <summary>Leaves the table of types to the caller, who reads the items with the same ids.</summary>
    public static byte[] SerializeData(CompressionType compression, TypeIds ids, BaseItem[] items) =>
        CompressionData(compression, [(byte)compression, .. Pack(items, ids)]);

    public static BaseItem?[] UnSerializeData(byte[] stream)
    {
        var bytes = DecompressionData(stream, out var position, (CompressionType)stream[0]);
        var types = UnpackTypes(bytes, ref position);
        return Unpack(bytes, position, types);
    }

    public static BaseItem?[] UnSerializeData(byte[] stream, TypeIds ids)
    {
        var types = new TypesById();
        foreach (var (type, id) in ids) types[id] = type;
        var bytes = DecompressionData(stream, out var position, (CompressionType)stream[0]);
        return Unpack(bytes, position, types);
    }

    /// <summary>The table of types: their number, then the id and the name of each.</summary>
    public static byte[] PackTypes(TypeIds ids)
    {
        List<byte> bytes = [.. Int16(ids.Count)];
        foreach (var (type, id) in ids.OrderBy(entry => entry.Value)) bytes.AddRange([.. Int16(id), .. Text(TypeRegistry.NameOf(type))]);
        return [.. bytes];
    }

    /// <summary>A name that finds no type fails only when a value of it is read.</summary>
    public static TypesById UnpackTypes(byte[] bytes, ref int position)
    {
        var types = new TypesById();
        for (var left = Read<short>(bytes, ref position); left > 0; left--)
        {
            var id = Read<short>(bytes, ref position);
            types.Add(id, SearchType(ReadText(bytes, ref position)));
        }
        return types;
    }

    static byte[] Pack(BaseItem[] items, TypeIds ids) => [.. items.SelectMany(item => Framed(BaseItem.Serialize(item, ids)))];

    static BaseItem?[] Unpack(byte[] bytes, int position, TypesById types)
    {
        List<BaseItem?> items = [];
        while (position < bytes.Length) items.Add(BaseItem.UnSerialize(ReadFramed(bytes, ref position), types));
        return [.. items];
    }
}
