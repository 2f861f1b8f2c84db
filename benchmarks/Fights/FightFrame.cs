namespace Keepfall.Bench;

/// <summary>The whole frames of a fight with its HUD, against the library's sprite batch drawing the same quads; in turns of half a second.</summary>
sealed class FightFrame(Action start) : IFigure
{
    const int Turn = 30, Turns = 20;

    public double Limit => 1.5;

    public double Measure()
    {
        using var window = new BenchWindow(BareBatch.Width, BareBatch.Height);
        using var bare = new BareBatch(window.Renderer);
        // The first duel compiles the code.
        Play();
        return Play();

        double Play()
        {
            TimeSpan ours = default, theirs = default;
            start();
            for (var turn = 0; turn < Turns; turn++)
            {
                ours += Time(BenchWindow.RunFrame);
                bare.Record();
                theirs += Time(bare.Draw);
            }
            return ours / theirs;
        }

        TimeSpan Time(Action frame)
        {
            var before = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Turn; i++) frame();
            window.Finish();
            return Environment.CpuUsage.TotalTime - before;
        }
    }
}
