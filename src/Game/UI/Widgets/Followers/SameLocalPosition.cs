namespace Keepfall.Game;

/// <summary>Keeps its rectangle where another one is, seen from their anchors.</summary>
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
