using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>Mouse state, in pixels from the picture's lower left corner; fed by the window or by tests.</summary>
public static class Pointer
{
    static readonly List<PointerReport> Coming = [];
    static readonly List<PointerReport> Now = [];
    static bool seen;

    static Pointer()
    {
        World.Every(Phase.Input, BeginFrame);
        World.OnReset(static () =>
        {
            Coming.Clear();
            Now.Clear();
            Position = default;
            seen = false;
            PointerRouter.Reset();
        });
    }

    /// <summary>How far a pressed pointer has to go, in pixels, before it drags.</summary>
    public const float DragThreshold = 10;

    public static Vector2 Position { get; private set; }

    /// <summary>The frontmost touchable object under the pointer.</summary>
    public static SceneObject? Over => PointerRouter.Over;

    /// <summary>This frame's reports in order; a quick click has both its press and its release here.</summary>
    public static ReadOnlySpan<PointerReport> Reports => CollectionsMarshal.AsSpan(Now);

    public static bool WentDown(PointerButton button)
    {
        foreach (var e in Reports)
            if (e.Kind == PointerEventKind.Down && e.Button == button) return true;
        return false;
    }

    /// <summary>Queues a report for the next frame.</summary>
    public static void Report(PointerReport what) => Coming.Add(what);

    static void BeginFrame()
    {
        Now.Clear();
        Now.AddRange(Coming);
        Coming.Clear();
        seen |= Now.Count > 0;
        if (!seen) return;
        if (Now is [.., var last]) Position = last.Position;
        PointerRouter.Run(Reports, Position);
    }
}
