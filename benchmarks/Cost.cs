using System.Diagnostics;

namespace Keepfall.Bench;

/// <summary>What one run of some work takes.</summary>
readonly record struct Cost(double Seconds, double Bytes)
{
    const int Rounds = 15;
    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(1);
    static readonly TimeSpan round = TimeSpan.FromMilliseconds(60);

    /// <summary>
    /// Measures both in turns, so that whatever else the machine does meets both alike.
    /// What counts is the processor's time: on a busy machine the clock also runs while others have their turn.
    /// </summary>
    public static (Cost Ours, Cost Theirs) Compare(IComparison comparison)
    {
        Func<TimeSpan> clock = comparison.InOtherPrograms ? static () => Stopwatch.GetElapsedTime(0) : static () => Environment.CpuUsage.TotalTime;
        // Long enough for the runtime to have compiled both for good.
        Of(comparison.Ours, clock, warmUp);
        Of(comparison.Theirs, clock, warmUp);
        var ours = new Cost[Rounds];
        var theirs = new Cost[Rounds];
        for (var i = 0; i < Rounds; i++)
        {
            ours[i] = Of(comparison.Ours, clock, round);
            theirs[i] = Of(comparison.Theirs, clock, round);
        }
        return (Usual(ours), Usual(theirs));
    }

    /// <summary>Measures one piece of work, for what can't take turns with another.</summary>
    public static Cost Of(Action work)
    {
        static TimeSpan Clock() => Environment.CpuUsage.TotalTime;
        Of(work, Clock, warmUp);
        return Usual([.. Enumerable.Range(0, Rounds).Select(_ => Of(work, Clock, round))]);
    }

    /// <summary>Keeps the processor busy for so long: the other side of what has a budget.</summary>
    public static void Spend(TimeSpan budget)
    {
        var end = Environment.CpuUsage.TotalTime + budget;
        while (Environment.CpuUsage.TotalTime < end) Thread.SpinWait(100);
    }

    static Cost Of(Action work, Func<TimeSpan> clock, TimeSpan least)
    {
        GC.Collect();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = clock();
        var runs = 0;
        TimeSpan passed;
        do
        {
            work();
            runs++;
            passed = clock() - start;
        }
        while (passed < least);
        return new Cost(passed.TotalSeconds / runs, (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)runs);
    }

    /// <summary>Of the seconds a lower quarter, since threads that wait for each other can only add to them; of the bytes the middle.</summary>
    static Cost Usual(Cost[] costs)
        => new(costs.Select(cost => cost.Seconds).Order().ElementAt(Rounds / 4), costs.Select(cost => cost.Bytes).Order().ElementAt(Rounds / 2));
}
