using System.Diagnostics;
using System.Globalization;
using System.Runtime;

namespace Keepfall.Bench;

/// <summary>
/// The slowest frame of the first 40 seconds of a duel, in which skills are cast for the first time, against the median frame. Also prints what the
/// slowest ones compiled and collected meanwhile.
/// </summary>
sealed class SlowestFrame : IFigure
{
    const int Frames = 40 * 60, Printed = 3;

    public double Limit => 3;

    public double Measure()
    {
        using var window = new BenchWindow(1334, 750);
        List<Frame> frames = [];
        var duel = ShownDuel.Start(seed: 15);
        window.Finish();
        while (!duel.IsOver && frames.Count < Frames)
        {
            var (methods, compiling, pauses) = (JitInfo.GetCompiledMethodCount(true), JitInfo.GetCompilationTime(true), GC.GetTotalPauseDuration());
            var start = Stopwatch.GetTimestamp();
            BenchWindow.RunFrame();
            window.Finish();
            frames.Add(new(frames.Count, Stopwatch.GetElapsedTime(start), JitInfo.GetCompiledMethodCount(true) - methods,
                JitInfo.GetCompilationTime(true) - compiling, GC.GetTotalPauseDuration() - pauses));
        }
        frames.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        foreach (var frame in frames[^Printed..]) Console.Error.WriteLine(frame);
        return frames[^1].Time / frames[frames.Count / 2].Time;
    }

    readonly record struct Frame(int Number, TimeSpan Time, long Methods, TimeSpan Compiling, TimeSpan Collecting)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"  frame {Number}: {Time.TotalMilliseconds:0.0} ms, of which {Compiling.TotalMilliseconds:0.0} compiled {Methods} methods "
            + $"and {Collecting.TotalMilliseconds:0.0} collected garbage");
    }
}
