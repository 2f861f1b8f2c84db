using System.Runtime.InteropServices;

namespace Keepfall.Engine.Desktop;

/// <summary>Computes mipmaps.</summary>
static class Smaller
{
    /// <summary>Averages each square of four pixels. The result overwrites the first quarter of the buffer.</summary>
    public static void Halve(Span<byte> pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var all = MemoryMarshal.Cast<byte, uint>(pixels);
        for (var y = 0; y < halfHeight; y++)
        {
            var upper = all.Slice(Math.Min(2 * y, height - 1) * width, width);
            var lower = all.Slice(Math.Min(2 * y + 1, height - 1) * width, width);
            var to = all.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < to.Length; x++)
            {
                var next = Math.Min(2 * x + 1, width - 1);
                to[x] = Between(Between(upper[2 * x], lower[next]), Between(upper[next], lower[2 * x]));
            }
        }
    }

    /// <summary>The average of two colours, all four channels at once.</summary>
    static uint Between(uint a, uint b) => (a | b) - ((a ^ b) >> 1 & 0x7f7f7f7f);
}
