namespace Keepfall.LocalServer;

/// <summary>A random source whose numbers are the same on every machine and runtime, which <see cref="Random"/> doesn't promise.</summary>
public sealed class SplitMix64
{
    ulong state;

    /// <summary>Each list of keys gives a sequence of its own.</summary>
    public SplitMix64(params ReadOnlySpan<int> keys)
    {
        foreach (var key in keys) state = NextBits() ^ (uint)key;
    }

    /// <summary>From 0 to below the limit.</summary>
    public int Next(int limit) => (int)(NextBits() % (ulong)limit);

    /// <summary>The default when there is nothing to pick.</summary>
    public T? Pick<T>(IEnumerable<T> items) => items.ToArray() is { Length: > 0 } all ? all[Next(all.Length)] : default;

    public T[] Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => NextBits())];

    ulong NextBits()
    {
        var bits = state += 0x9E3779B97F4A7C15;
        bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
        return bits ^ bits >> 31;
    }
}
