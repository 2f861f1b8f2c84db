using System.IO.Compression;
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// How a bundle stores a page: in separately compressed bands of rows, so that a page unpacks in parallel and a hit test unpacks one band. Each row
/// is stored as its difference from the row above, which turns gradients into runs.
/// </summary>
public static class PagePixels
{
    public const int BandRows = 64;

    const int Quality = 4, WindowBits = 20;

    public static int BandCount(int height) => (height + BandRows - 1) / BandRows;

    /// <summary>Where a band lies among the bytes of a page.</summary>
    public static Range BandOf(int band, int width, int height) => (band * BandRows * width * 4)..(Math.Min(height, (band + 1) * BandRows) * width * 4);

    public static byte[] Pack(ReadOnlySpan<byte> band, int width)
    {
        var differences = band.ToArray();
        for (var i = width * 4; i < band.Length; i++) differences[i] -= band[i - width * 4];
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(band.Length)];
        BrotliEncoder.TryCompress(differences, packed, out var length, Quality, WindowBits);
        return packed[..length];
    }

    /// <summary>False when the bytes are damaged.</summary>
    public static bool TryUnpack(ReadOnlySpan<byte> packed, Span<byte> band, int width)
    {
        if (!BrotliDecoder.TryDecompress(packed, band, out var length) || length != band.Length) return false;
        var row = width * 4;
        var i = row;
        for (var step = Vector<byte>.Count; step <= row && i + step <= length; i += step)
            (new Vector<byte>(band[i..]) + new Vector<byte>(band[(i - row)..])).CopyTo(band[i..]);
        for (; i < length; i++) band[i] += band[i - row];
        return true;
    }
}
