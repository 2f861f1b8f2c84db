using System.Diagnostics;

namespace Keepfall.LocalServer;

/// <summary>Measures how long the current thread works on something. Waiting for its turn to run a transaction doesn't count.</summary>
readonly struct WorkTime()
{
    /// <summary>Every turn counts for a millisecond more than it lasts: those who wait meanwhile must be woken.</summary>
    static readonly long turnCost = Stopwatch.Frequency / 1000;

    [ThreadStatic]
    static long waited;

    readonly long start = Stopwatch.GetTimestamp() - waited;

    public double Milliseconds => Stopwatch.GetElapsedTime(start, Stopwatch.GetTimestamp() - waited).TotalMilliseconds;

    /// <param name="since">The timestamp at which the thread began to wait.</param>
    public static void HasWaited(long since) => waited += Stopwatch.GetTimestamp() - since - turnCost;
}
