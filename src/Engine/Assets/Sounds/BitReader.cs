using System.Buffers.Binary;
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Reads what <see cref="BitWriter"/> wrote.</summary>
ref struct BitReader(ReadOnlySpan<byte> bytes)
{
    readonly ReadOnlySpan<byte> bytes = bytes;
    ulong pending;
    int count, next;

    /// <param name="width">At most 32.</param>
    public uint Read(int width)
    {
        Fill();
        var value = (uint)(pending & ((1ul << width) - 1));
        Skip(width);
        return value;
    }

    /// <summary>Counts the ones up to the next zero, which it skips, or up to <paramref name="most"/>.</summary>
    public int ReadOnes(int most)
    {
        Fill();
        var ones = Math.Min(BitOperations.TrailingZeroCount(~pending), most);
        Skip(ones < most ? ones + 1 : ones);
        return ones;
    }

    void Skip(int width)
    {
        if (width > count) throw new FormatException("the samples end too early");
        pending >>= width;
        count -= width;
    }

    void Fill()
    {
        if (count > 32) return;
        if (next + 4 <= bytes.Length)
        {
            pending |= (ulong)BinaryPrimitives.ReadUInt32LittleEndian(bytes[next..]) << count;
            next += 4;
            count += 32;
            return;
        }
        for (; count <= 32 && next < bytes.Length; count += 8) pending |= (ulong)bytes[next++] << count;
    }
}
