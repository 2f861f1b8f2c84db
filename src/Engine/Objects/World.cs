namespace Keepfall.Engine;

/// <summary>Holds the scene's roots and runs the frame, in the same order with or without a window.</summary>
public static class World
{
    /// <summary>Seconds. Frame lengths don't add up exactly.</summary>
    const double Rounding = 1e-7;

    internal static readonly List<SceneObject> RootList = [];
    internal static readonly StepList FrameSteps = new(Hooks.Frame);
    internal static readonly StepList MotionSteps = new(Hooks.Motion);
    internal static readonly StepList LateSteps = new(Hooks.LateFrame);

    static readonly HashSet<SceneObject> Kept = [];
    static readonly List<(EngineObject What, double At)> Doomed = [];
    static readonly List<Action>[] Services = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    static readonly List<Action> Resets = [];
    static List<Component> toStart = [];
    static List<Component> starting = [];

    /// <summary>Accumulated real seconds, less than one fixed frame.</summary>
    static double owed;

    /// <summary>Fixed frame length in seconds, which makes routines, tweens and animations run alike on every machine. Null means variable frames.</summary>
    public static double? FixedFrame
    {
        get;
        set
        {
            field = value;
            owed = 0;
        }
    }

    /// <summary>The objects without a parent, in drawing order.</summary>
    public static IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Registers a service's per-frame callback. Callbacks of one phase run in order of registration.</summary>
    public static void Every(Phase phase, Action step) => Services[(int)phase].Add(step);

    /// <summary>Registers a callback that clears a service's state on <see cref="Reset"/>.</summary>
    public static void OnReset(Action reset) => Resets.Add(reset);

    /// <summary>Lets <paramref name="seconds"/> of real time pass and draws once: one frame, or as many fixed ones as fit.</summary>
    public static void RunFrame(double seconds)
    {
        if (Question.IsOpen)
        {
            RunStillFrame(seconds);
            return;
        }
        if (FixedFrame is not { } length)
        {
            RunOneFrame(seconds, pictureTime: seconds);
            return;
        }
        owed += seconds;
        var frames = (int)((owed + Rounding) / length);
        owed -= frames * length;
        if (frames == 0) Run(Phase.Draw);
        for (var left = frames; left > 0; left--)
        {
            // Only the last of several frames is drawn. Without an output drawing costs nothing, so each counts as drawn.
            var drawn = Pictures.Output is null ? length : left == 1 ? frames * length : 0;
            RunOneFrame(length, drawn);
        }
    }

    /// <summary>Only the question that the player is asked: the game stands still.</summary>
    static void RunStillFrame(double seconds)
    {
        Time.Advance(seconds, seconds, isStill: true);
        Question.Show();
        Run(Phase.Input);
        Question.RunFrame(seconds);
        Run(Phase.Layout);
        Run(Phase.Draw);
    }

    /// <param name="pictureTime">Seconds since the last picture; 0 draws none.</param>
    static void RunOneFrame(double seconds, double pictureTime)
    {
        Time.Advance(seconds, pictureTime);
        Run(Phase.Input);
        RunStarts();
        FrameSteps.Run();
        Routines.RunFrame();
        Tweens.RunFrame();
        MotionSteps.Run();
        Run(Phase.Motion);
        RunStarts();
        LateSteps.Run();
        Run(Phase.Layout);
        if (pictureTime > 0 || seconds == 0) Run(Phase.Draw);
        Routines.RunEndOfFrame();
        TaskWaits.RunEndOfFrame();
        RunDestroys();
    }

    /// <summary>Runs frames without a window until the time is over.</summary>
    public static void RunFor(double seconds, double frame = 0.02)
    {
        for (var left = seconds; left > 1e-9; left -= frame) RunFrame(frame);
    }

    /// <summary>The first active component of a class or interface anywhere in the scene.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var root in RootList)
            if (root.FindBelow<T>() is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool inactiveToo = false) where T : class
    {
        List<T> found = [];
        foreach (var root in RootList) root.CollectBelow(found, inactiveToo);
        return found;
    }

    /// <summary>Destroys every root that wasn't marked to survive; a new scene starts from here.</summary>
    public static void ClearScene()
    {
        foreach (var root in RootList.ToArray())
            if (!Kept.Contains(root)) root.DestroyNow();
        Kept.RemoveWhere(static o => o.Destroyed);
    }

    /// <summary>Clears objects, routines, pending work and all services' state. Every test starts with it.</summary>
    public static void Reset()
    {
        Kept.Clear();
        ClearScene();
        RootList.Clear();
        FrameSteps.Clear();
        MotionSteps.Clear();
        LateSteps.Clear();
        Doomed.Clear();
        toStart.Clear();
        Routines.Reset();
        TaskWaits.Reset();
        Tweens.Reset();
        Time.Reset();
        FixedFrame = null;
        // A callback may initialise another service, which adds to this list.
        for (var i = 0; i < Resets.Count; i++) Resets[i]();
    }

    internal static void AddRoot(SceneObject root) => RootList.Add(root);

    internal static void Keep(SceneObject root) => Kept.Add(root);

    internal static void StartLater(Component component) => toStart.Add(component);

    internal static void DestroyLater(EngineObject what, float delay)
    {
        if (!what.Destroyed) Doomed.Add((what, Time.ExactNow + delay));
    }

    static void Run(Phase phase)
    {
        // A step may initialise another service, which adds to this list.
        var steps = Services[(int)phase];
        for (var i = 0; i < steps.Count; i++)
        {
            try
            {
                steps[i]();
            }
            catch (Exception e)
            {
                Log.Error($"{phase}: {e}");
            }
        }
    }

    static void RunStarts()
    {
        while (toStart.Count > 0)
        {
            (toStart, starting) = (starting, toStart);
            foreach (var component in starting) component.RunStart();
            starting.Clear();
        }
    }

    static void RunDestroys()
    {
        // A destroy hook may destroy more objects; the list grows and they go in the same frame.
        var waiting = 0;
        for (var i = 0; i < Doomed.Count; i++)
        {
            var (what, at) = Doomed[i];
            if (what.Destroyed) continue;
            if (at > Time.ExactNow + Rounding) Doomed[waiting++] = (what, at);
            else if (what is SceneObject o) o.DestroyNow();
            else ((Component)what).DestroyNow();
        }
        Doomed.RemoveRange(waiting, Doomed.Count - waiting);
    }
}
