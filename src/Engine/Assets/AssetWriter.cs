/*
 * Adds engine value types and counted lists to BinaryWriter, without names or type marks, so a
 * change of order or size here needs the same change in AssetReader.
 */
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Writes what <see cref="AssetReader"/> reads.</summary>
public sealed class AssetWriter(Stream stream) : BinaryWriter(stream)
{
    public void Write(Vector2 value)
    {
        Write(value.X);
        Write(value.Y);
    }

    public void Write(Area value)
    {
        Write(value.Min);
        Write(value.Size);
    }

    public void Write(Color value)
    {
        Write(value.R);
        Write(value.G);
        Write(value.B);
        Write(value.A);
    }

    public void Write(Edges value)
    {
        Write(value.Left);
        Write(value.Top);
        Write(value.Right);
        Write(value.Bottom);
    }

    /// <summary>
    /// ReadArray rejects a count above the bytes left, so writeItem must write at least one byte
    /// per item.
    /// </summary>
    public void WriteArray<T>(IReadOnlyCollection<T> items, Action<AssetWriter, T> writeItem)
    {
        Write7BitEncodedInt(items.Count);
        foreach (var item in items)
            writeItem(this, item);
    }
}
