using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Packs sound samples to about half their size without losing any. Each run of samples is guessed from the ones before it; what the guesses miss are
/// small numbers, which take few bits.
/// </summary>
public static class SamplePacker
{
    /// <summary>Frames that share one way of guessing.</summary>
    const int Run = 4096;

    /// <summary>A way guesses from as many earlier samples as its number says.</summary>
    const int Ways = 4, WayBits = 2, WidthBits = 5;

    /// <summary>A number too large for its run's width is written whole, after so many ones.</summary>
    const int MostOnes = 24, WholeBits = 22;

    /// <param name="samples">Channels interleaved.</param>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels)
    {
        var bits = new BitWriter();
        var lines = Split(samples, channels);
        var misses = new uint[Run];
        for (var start = 0; start < lines[0].Length; start += Run)
        {
            var end = Math.Min(start + Run, lines[0].Length);
            foreach (var line in lines)
            {
                var way = Enumerable.Range(0, Ways).MinBy(way => Misses(line, start, end, way, misses));
                var mean = Misses(line, start, end, way, misses) / (end - start);
                var width = BitOperations.Log2((uint)mean | 1);
                bits.Write((uint)way, WayBits);
                bits.Write((uint)width, WidthBits);
                foreach (var miss in misses.AsSpan(0, end - start))
                {
                    var ones = (int)Math.Min(miss >> width, MostOnes);
                    // The zero that ends the ones goes with them.
                    bits.Write((1u << ones) - 1, ones + (ones < MostOnes ? 1 : 0));
                    if (ones < MostOnes) bits.Write(miss & ((1u << width) - 1), width);
                    else bits.Write(miss, WholeBits);
                }
            }
        }
        return bits.End();
    }

    /// <param name="samples">Takes the samples, channels interleaved; its length is that of what was packed.</param>
    public static void Unpack(ReadOnlySpan<byte> packed, int channels, Span<short> samples)
    {
        var bits = new BitReader(packed);
        var frames = samples.Length / channels;
        Span<(int A, int B, int C)> befores = stackalloc (int, int, int)[channels];
        Span<int> mids = stackalloc int[Run];
        befores.Clear();
        for (var start = 0; start < frames; start += Run)
        {
            var count = Math.Min(Run, frames - start);
            for (var channel = 0; channel < channels; channel++)
            {
                var way = (int)bits.Read(WayBits);
                var width = (int)bits.Read(WidthBits);
                var (a, b, c) = befores[channel];
                for (var i = 0; i < count; i++)
                {
                    var ones = bits.ReadOnes(MostOnes);
                    var miss = ones < MostOnes ? (uint)ones << width | bits.Read(width) : bits.Read(WholeBits);
                    var value = Guess(way, a, b, c) + ((int)(miss >> 1) ^ -(int)(miss & 1));
                    (a, b, c) = (value, a, b);
                    if (channels == 1) samples[start + i] = (short)value;
                    else if (channel == 0) mids[i] = value;
                    else
                    {
                        // The half that the middle dropped is the lowest bit of the difference.
                        var right = mids[i] - (value >> 1);
                        samples[2 * (start + i)] = (short)(right + value);
                        samples[2 * (start + i) + 1] = (short)right;
                    }
                }
                befores[channel] = (a, b, c);
            }
        }
    }

    /// <summary>Two channels become their middle and their difference, which is small: most of a tune sounds on both sides.</summary>
    static int[][] Split(ReadOnlySpan<short> samples, int channels)
    {
        var lines = new int[channels][];
        for (var channel = 0; channel < channels; channel++) lines[channel] = new int[samples.Length / channels];
        for (var i = 0; i < lines[0].Length; i++)
        {
            if (channels == 1) lines[0][i] = samples[i];
            else (lines[0][i], lines[1][i]) = ((samples[2 * i] + samples[2 * i + 1]) >> 1, samples[2 * i] - samples[2 * i + 1]);
        }
        return lines;
    }

    /// <returns>Their sum.</returns>
    static long Misses(int[] line, int start, int end, int way, uint[] misses)
    {
        var sum = 0L;
        for (var i = start; i < end; i++)
        {
            var miss = line[i] - Guess(way, i > 0 ? line[i - 1] : 0, i > 1 ? line[i - 2] : 0, i > 2 ? line[i - 3] : 0);
            // Signs take the lowest bit: 0, -1, 1, -2...
            sum += misses[i - start] = (uint)((miss << 1) ^ (miss >> 31));
        }
        return sum;
    }

    /// <param name="a">The sample before.</param>
    static int Guess(int way, int a, int b, int c) => way switch
    {
        0 => 0,
        1 => a,
        2 => 2 * a - b,
        _ => 3 * (a - b) + c,
    };
}
