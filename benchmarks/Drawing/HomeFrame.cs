using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A whole frame of the home screen, everything moving, against the library's sprite batch drawing the same quads.</summary>
sealed class HomeFrame : IComparison, IDisposable
{
    readonly BenchWindow window = new(BareBatch.Width, BareBatch.Height);
    readonly BareBatch bare;

    public HomeFrame()
    {
        ZUITool.Create();
        Scenes.Load("mainScene");
        for (var i = 0; i < 120; i++) BenchWindow.RunFrame();
        bare = new(window.Renderer);
        bare.Record();
    }

    public double Limit => 1.5;

    /// <summary>The sprite batch allocates nothing, and neither may we.</summary>
    public double? BytesLimit => 1;

    public void Ours() => BenchWindow.RunFrame();

    public void Theirs() => bare.Draw();

    public void Dispose()
    {
        bare.Dispose();
        window.Dispose();
    }
}
