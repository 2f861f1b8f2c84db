using System.Runtime.InteropServices;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A whole frame of the home screen, everything moving, against the library's sprite batch drawing the same quads.</summary>
sealed partial class HomeFrame : IComparison, IDisposable
{
    readonly BenchWindow window = new(BareBatch.Width, BareBatch.Height);
    readonly BareBatch bare;

    /// <summary>
    /// Without a graphics card the driver draws with several threads, which wait for each other when the machine is busy. A single thread gives
    /// steady times. The driver reads the setting once, for the first window of a run: on a busy machine, measure this frame alone.
    /// </summary>
    static HomeFrame()
    {
        if (OperatingSystem.IsLinux()) _ = setenv("LP_NUM_THREADS", "0", 0);
    }

    public HomeFrame()
    {
        Open();
        bare = new(window.Renderer);
        bare.Record();
    }

    public double Limit => 1.5;

    /// <summary>Shows home, and waits until all has flown in.</summary>
    public static void Open()
    {
        ZUITool.Create();
        Scenes.Load("mainScene");
        for (var i = 0; i < 120; i++) BenchWindow.RunFrame();
    }

    public void Ours() => BenchWindow.RunFrame();

    public void Theirs() => bare.Draw();

    public void Dispose()
    {
        bare.Dispose();
        window.Dispose();
    }

    /// <summary>The runtime's own environment is a copy, which native libraries don't see.</summary>
    [LibraryImport("libc.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);
}
