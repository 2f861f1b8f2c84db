using System.Diagnostics;
using Keepfall.Engine;

// The game has one world, so the tests of an assembly take turns; the assemblies run side by side.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Keepfall.Tests;

/// <summary>Base of tests that need scene objects: each starts from a clean world, with a fixed seed and time, and keeps the errors that were logged.</summary>
public abstract partial class WorldTest : IDisposable
{
    protected List<string> Errors { get; } = [];

    static WorldTest() => KeepGame();

    protected WorldTest()
    {
        World.Reset();
        Settings.Close();
        Secrets.Open(null);
        Rng.Seed(1);
        Device.Clock = new NoonClock(TimeZoneInfo.Local);
        // As a server on this device tells it.
        Device.Offset = TimeZoneInfo.Local.BaseUtcOffset;
        Log.Written += Keep;
    }

    /// <summary>
    /// Runs frames, in which next to no game time passes, until what other threads do shows. The limit is only for what never comes: a busy machine
    /// takes its time.
    /// </summary>
    protected void Until(Func<bool> condition, string what = "it")
    {
        var limit = Stopwatch.StartNew();
        var pause = new SpinWait();
        for (World.RunFrame(1e-5); !condition(); World.RunFrame(1e-5))
        {
            if (limit.Elapsed > TimeSpan.FromMinutes(1)) Xunit.Assert.Fail($"{what} never came; errors: {string.Join('\n', Errors)}");
            pause.SpinOnce();
        }
    }

    /// <summary>
    /// Bytes that a round of something that recurs leaves behind: the least of up to ten, since the runtime itself allocates now and then on any thread.
    /// </summary>
    protected static long GarbageOf(Action round)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 10 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    public virtual void Dispose()
    {
        Log.Written -= Keep;
    }

    /// <summary>A new test finds the game's classes as the program does when it starts.</summary>
    static partial void KeepGame();

    void Keep(string text, string stack, LogKind kind)
    {
        if (kind != LogKind.Error) return;
        lock (Errors) Errors.Add(text);
    }
}
