using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>Mouse state, in pixels from the picture's lower left corner; fed by the window or by tests.</summary>
public static class Pointer
{
    static readonly List<PointerReport> Coming = [];
    static readonly List<PointerReport> Now = [];
    static readonly bool[] Held = new bool[3];
    static bool seen;

    static Pointer()
    {
        World.Every(Phase.Input, BeginFrame);
        World.OnReset(static () =>
        {
            Coming.Clear();
            Now.Clear();
            Array.Clear(Held);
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

    public static bool IsDown(PointerButton button) => Held[(int)button];

    public static bool WentDown(PointerButton button) => Happened(PointerEventKind.Down, button);

    public static bool WentUp(PointerButton button) => Happened(PointerEventKind.Up, button);

    /// <summary>Queues a report for the next frame.</summary>
    public static void Report(PointerReport what) => Coming.Add(what);

    static bool Happened(PointerEventKind kind, PointerButton button)
    {
        foreach (var e in Reports)
            if (e.Kind == kind && e.Button == button) return true;
        return false;
    }

    static void BeginFrame()
    {
        Now.Clear();
        Now.AddRange(Coming);
        Coming.Clear();
        seen |= Now.Count > 0;
        if (!seen) return;
        foreach (var e in Reports)
        {
            Position = e.Position;
            if (e.Kind is PointerEventKind.Down or PointerEventKind.Up) Held[(int)e.Button] = e.Kind == PointerEventKind.Down;
        }
        PointerRouter.Run(Reports, Position);
    }
}
