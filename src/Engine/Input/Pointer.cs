using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>The mouse, in pixels from the picture's lower left corner. The window reports what happens, tests do the same.</summary>
public static class Pointer
{
    static readonly List<PointerEvent> Coming = [];
    static readonly List<PointerEvent> Now = [];
    static readonly bool[] Held = new bool[3];

    static Pointer()
    {
        World.Every(Phase.Input, BeginFrame);
        World.OnReset(static () =>
        {
            Coming.Clear();
            Now.Clear();
            Array.Clear(Held);
            Position = default;
        });
    }

    public static Vector2 Position { get; private set; }

    /// <summary>All that happened since the frame before, in its order: a quick click brings both its press and its release.</summary>
    public static ReadOnlySpan<PointerEvent> Events => CollectionsMarshal.AsSpan(Now);

    public static bool IsDown(PointerButton button) => Held[(int)button];

    public static bool WentDown(PointerButton button) => Happened(PointerEventKind.Down, button);

    public static bool WentUp(PointerButton button) => Happened(PointerEventKind.Up, button);

    /// <summary>Takes part in the next frame.</summary>
    public static void Report(PointerEvent what) => Coming.Add(what);

    static bool Happened(PointerEventKind kind, PointerButton button)
    {
        foreach (var e in Events)
            if (e.Kind == kind && e.Button == button) return true;
        return false;
    }

    static void BeginFrame()
    {
        Now.Clear();
        Now.AddRange(Coming);
        Coming.Clear();
        foreach (var e in Events)
        {
            Position = e.Position;
            if (e.Kind is PointerEventKind.Down or PointerEventKind.Up) Held[(int)e.Button] = e.Kind == PointerEventKind.Down;
        }
    }
}
