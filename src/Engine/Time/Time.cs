namespace Keepfall.Engine;

/// <summary>The frame clock. Windowed runs feed it real time, headless runs a fixed frame length.</summary>
public static class Time
{
    /// <summary>Seconds since the start, slowed or sped up by <see cref="Scale"/>.</summary>
    public static float Now => (float)ExactNow;

    /// <summary>How long this frame lasts, scaled. In a <see cref="Step"/>, how long that one lasts.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledNow => (float)ExactUnscaled;

    public static float UnscaledDelta { get; private set; }

    /// <summary>Real seconds since the last drawn frame; 0 in a fixed frame that only catches up and isn't drawn.</summary>
    public static float PictureDelta { get; private set; }

    public static float Scale { get; set; } = 1;

    /// <summary>Frames since the start.</summary>
    public static long Frame { get; private set; }

    /// <summary><see cref="Now"/> in double precision, which stays exact in long sessions.</summary>
    public static double ExactNow { get; private set; }

    public static double ExactUnscaled { get; private set; }

    internal static double ExactDelta { get; private set; }

    internal static double ExactUnscaledDelta { get; private set; }

    /// <summary>
    /// For a clock with steps of its own: code that counts by <see cref="Delta"/> counts right on it too, at every frame rate. The step ends when the
    /// result is disposed.
    /// </summary>
    public static StepScope Step(float seconds)
    {
        var scope = new StepScope(Delta);
        Delta = seconds;
        return scope;
    }

    /// <param name="isStill">Only the unscaled time passes.</param>
    internal static void Advance(double seconds, double pictureTime, bool isStill = false)
    {
        PictureDelta = (float)pictureTime;
        Frame++;
        ExactUnscaledDelta = seconds;
        ExactDelta = isStill ? 0 : seconds * Scale;
        UnscaledDelta = (float)seconds;
        Delta = (float)ExactDelta;
        ExactUnscaled += seconds;
        ExactNow += ExactDelta;
    }

    internal static void Reset()
    {
        ExactNow = 0;
        ExactUnscaled = 0;
        Frame = 0;
        Scale = 1;
        Delta = 0;
        UnscaledDelta = 0;
    }

    public readonly struct StepScope(float frame) : IDisposable
    {
        public void Dispose() => Delta = frame;
    }
}
