using System.Diagnostics;

namespace Keepfall.Bench;

/// <summary>What one run of some work takes.</summary>
readonly record struct Cost(double Seconds, double Bytes)
{
    const int Rounds = 15;
    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(1);
    static readonly TimeSpan round = TimeSpan.FromMilliseconds(60);

    /// <summary>Measures both in turns, so that whatever else the machine does meets both alike, and takes the middle of all rounds.</summary>
    public static (Cost Ours, Cost Theirs) Compare(IComparison comparison)
    {
        // Long enough for the runtime to have compiled both for good.
        Of(comparison.Ours, warmUp);
        Of(comparison.Theirs, warmUp);
        var ours = new Cost[Rounds];
        var theirs = new Cost[Rounds];
        for (var i = 0; i < Rounds; i++)
        {
            ours[i] = Of(comparison.Ours, round);
            theirs[i] = Of(comparison.Theirs, round);
        }
        return (Middle(ours), Middle(theirs));
    }

    static Cost Of(Action work, TimeSpan least)
    {
        GC.Collect();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        var runs = 0;
        TimeSpan passed;
        do
        {
            work();
            runs++;
            passed = Stopwatch.GetElapsedTime(start);
        }
        while (passed < least);
        return new Cost(passed.TotalSeconds / runs, (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)runs);
    }

    static Cost Middle(Cost[] costs)
        => new(costs.Select(cost => cost.Seconds).Order().ElementAt(Rounds / 2), costs.Select(cost => cost.Bytes).Order().ElementAt(Rounds / 2));
}
