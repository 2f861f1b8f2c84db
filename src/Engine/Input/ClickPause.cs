using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Keeps the second click of a double click from what the first one has brought under the pointer: the next row of a list, or a dialog, which it would close
/// again. Everything else takes clicks meanwhile, and lists still scroll.
/// </summary>
public static class ClickPause
{
    const double Seconds = .5;

    static double rowsMoved, clickedAt;
    static Vector2 place;
    static SceneObject? clicked;

    static ClickPause()
    {
        Forget();
        World.OnReset(Forget);
    }

    /// <summary>Rows may have moved up: for half a second no list takes a click, nor does the place of the last one.</summary>
    public static void Begin() => rowsMoved = Time.ExactUnscaled;

    public static bool Covers(SceneObject? target, Vector2 at)
    {
        var isAgain = Vector2.Distance(at, place) < Pointer.DragThreshold;
        return IsRecent(rowsMoved) && (isAgain || target?.FindAbove<ScrollView>() is { IsList: true })
            || IsRecent(clickedAt) && isAgain && PointerEvents.Taker(target, PointerEventKind.Click) != clicked;
    }

    internal static void Note(SceneObject target, Vector2 at) => (clicked, place, clickedAt) = (target, at, Time.ExactUnscaled);

    static void Forget()
    {
        rowsMoved = clickedAt = double.NegativeInfinity;
        clicked = null;
    }

    static bool IsRecent(double moment) => Time.ExactUnscaled - moment < Seconds;
}
