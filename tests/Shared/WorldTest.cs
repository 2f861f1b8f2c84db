using Keepfall.Engine;

// The game has one world, so the tests of an assembly take turns; the assemblies run side by side.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Keepfall.Tests;

/// <summary>Base of tests that need scene objects: each starts from a clean world, with a fixed seed, and keeps the errors that were logged.</summary>
public abstract class WorldTest : IDisposable
{
    protected List<string> Errors { get; } = [];

    protected WorldTest()
    {
        World.Reset();
        Settings.Close();
        Rng.Seed(1);
        Log.Written += Keep;
    }

    public virtual void Dispose()
    {
        Log.Written -= Keep;
    }

    void Keep(string text, string stack, LogKind kind)
    {
        if (kind != LogKind.Error) return;
        lock (Errors) Errors.Add(text);
    }
}
