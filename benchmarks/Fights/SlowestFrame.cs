using System.Diagnostics;

namespace Keepfall.Bench;

/// <summary>The slowest frame of a duel at full size against its median frame. Every skill is cast for the first time in it.</summary>
sealed class SlowestFrame : IFigure
{
    public double Limit => 3;

    public double Measure()
    {
        using var window = new BenchWindow(1334, 750);
        List<double> frames = [];
        var duel = ShownDuel.Start(seed: 15);
        window.Finish();
        while (!duel.IsOver)
        {
            var start = Stopwatch.GetTimestamp();
            BenchWindow.RunFrame();
            window.Finish();
            frames.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        frames.Sort();
        return frames[^1] / frames[frames.Count / 2];
    }
}
