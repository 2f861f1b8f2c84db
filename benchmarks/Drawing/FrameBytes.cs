namespace Keepfall.Bench;

/// <summary>Bytes that the median frame allocates. Those with a cast or a hit make event records, and once a second countdowns change their texts.</summary>
sealed class FrameBytes(Action start) : IFigure
{
    public double Limit => 0;

    public double Measure()
    {
        using var window = new BenchWindow(BareBatch.Width, BareBatch.Height);
        start();
        var bytes = new long[30 * 60];
        foreach (ref var frame in bytes.AsSpan())
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            BenchWindow.RunFrame();
            frame = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        return bytes[bytes.Length / 2];
    }
}
