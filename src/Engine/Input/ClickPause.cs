using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Keeps the second click of a double click from what the first one has brought under the pointer, such as the next row of a list. Everything else takes
/// clicks meanwhile, and lists still scroll.
/// </summary>
public static class ClickPause
{
    const double Seconds = .5;

    static double end;
    static Vector2 lastClick;

    static ClickPause() => World.OnReset(static () => end = 0);

    /// <summary>For half a second no list takes a click, nor does the place of the last one.</summary>
    public static void Begin() => end = Time.ExactUnscaled + Seconds;

    public static bool Covers(SceneObject? target, Vector2 at) => Time.ExactUnscaled < end
        && (Vector2.Distance(at, lastClick) < Pointer.DragThreshold || target?.FindAbove<ScrollView>() is { IsList: true });

    internal static void Note(Vector2 click) => lastClick = click;
}
