/*
 * Every late frame overwrites its own scroll position with the target's on each enabled axis, so
 * it follows but never leads.
 */
namespace Keepfall.Game;

/// <summary>Copies another scroll view's position.</summary>
public sealed class SameScroll : Component
{
    public ScrollView target = null!;

    public bool h = true, v = true;

    protected override void OnLateFrame()
    {
        var own = Get<ScrollView>()!;
        if (h) own.HorizontalPosition = target.HorizontalPosition;
        if (v) own.VerticalPosition = target.VerticalPosition;
    }
}
