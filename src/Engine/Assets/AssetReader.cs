using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Reads one asset of a bundle; it can fetch the asset's neighbours by name.</summary>
public sealed class AssetReader(byte[] bytes, AssetBundle bundle, string folder, string name) : BinaryReader(new MemoryStream(bytes))
{
    public string Name => name;

    public Vector2 ReadVector2() => new(ReadSingle(), ReadSingle());
    public Area ReadArea() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());
    public Color ReadColor() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());
    public Edges ReadEdges() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public T[] ReadArray<T>(Func<AssetReader, T> readItem)
    {
        var count = Read7BitEncodedInt();
        // Each item takes a byte at least.
        if (count < 0 || count > BaseStream.Length - BaseStream.Position) throw new FormatException($"a list can't have {count} items");
        var items = new T[count];
        for (var i = 0; i < items.Length; i++)
            items[i] = readItem(this);
        return items;
    }

    public AtlasPage ReadPage() => bundle.Pages[ReadUInt16()];

    /// <summary>Reads a name and loads that asset from the same folder.</summary>
    public T ReadNeighbour<T>() where T : class => bundle.Load<T>(folder, ReadString())!;

    /// <summary>The rest of the asset, without a copy.</summary>
    public ReadOnlyMemory<byte> ReadRest() => bytes.AsMemory((int)BaseStream.Position);
}
