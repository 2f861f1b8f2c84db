/*
 * Every late frame overwrites its own anchored position with the target's; an axis whose flag is
 * off keeps its present value.
 */
namespace Keepfall.Game;

/// <summary>Copies another rectangle's anchored position.</summary>
public sealed class SameLocalPosition : Component
{
    public UiRect target = null!;

    public bool x = true, y = true;

    protected override void OnLateFrame()
    {
        var (rect, there) = (Object.Rect, target.AnchoredPosition);
        rect.AnchoredPosition = new(x ? there.X : rect.AnchoredPosition.X, y ? there.Y : rect.AnchoredPosition.Y);
    }
}
