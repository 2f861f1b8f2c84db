using System.Diagnostics;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A step in the dearest second of a fight without a window, against a tenth of the 40 ms that it lasts.</summary>
sealed class FightStep(Action start) : IFigure
{
    const int Seconds = 15, Rounds = 4;

    public double Limit => 1;

    public double Measure()
    {
        ProjectContent.Open(static _ => { });
        // Each round is the same fight; the first compiles the code.
        var rounds = Enumerable.Range(0, Rounds).Select(_ => Play()).ToList();
        return Enumerable.Range(0, Seconds).Max(second => rounds.Min(round => round[second])) / .1;
    }

    List<double> Play()
    {
        start();
        return [.. Enumerable.Range(0, Seconds).Select(static _ => Timed(1))];
    }

    /// <summary>The real seconds that so many of the fight's take.</summary>
    static double Timed(double seconds)
    {
        var watch = Stopwatch.StartNew();
        World.RunFor(seconds, HeadlessFight.Frame);
        return watch.Elapsed.TotalSeconds;
    }
}
