namespace Keepfall.Engine;

/// <summary>Buffers for the results of queries, to be kept in static fields.</summary>
public static class Scratch
{
    static readonly List<Array> Buffers = [];

    /// <summary>An array that is emptied with each scene: one stale entry would keep a whole finished fight in memory.</summary>
    public static T[] Of<T>(int length)
    {
        var buffer = new T[length];
        lock (Buffers) Buffers.Add(buffer);
        return buffer;
    }

    internal static void Clear()
    {
        lock (Buffers) Buffers.ForEach(Array.Clear);
    }
}
