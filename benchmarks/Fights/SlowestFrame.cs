using System.Diagnostics;

namespace Keepfall.Bench;

/// <summary>The slowest frame of the first 40 seconds of a duel, in which skills are cast for the first time, against the median frame.</summary>
sealed class SlowestFrame : IFigure
{
    const int Frames = 40 * 60;

    public double Limit => 3;

    public double Measure()
    {
        using var window = new BenchWindow(1334, 750);
        List<double> frames = [];
        var duel = ShownDuel.Start(seed: 15);
        window.Finish();
        while (!duel.IsOver && frames.Count < Frames)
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
