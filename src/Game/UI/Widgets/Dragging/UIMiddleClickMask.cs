namespace Keepfall.Game;

/// <summary>Covers a scroll view and hands drags on to it.</summary>
public class UIMiddleClickMask : Component, IBeginDrag, IDrag, IEndDrag
{
    public ScrollView scrollRect = null!;

    public void OnBeginDrag(PointerEvent e) => scrollRect.OnBeginDrag(HandOn(e));

    public void OnDrag(PointerEvent e) => scrollRect.OnDrag(HandOn(e));

    public void OnEndDrag(PointerEvent e) => scrollRect.OnEndDrag(HandOn(e));

    protected virtual PointerEvent HandOn(PointerEvent e) => e;
}
