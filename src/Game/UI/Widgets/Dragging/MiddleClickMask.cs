namespace Keepfall.Game;

/// <summary>Covers a scroll view so that any mouse button drags it. The wheel raises <see cref="onMouseScroll"/> instead of scrolling.</summary>
public sealed class MiddleClickMask : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    public ScrollView scrollRect = null!;

    public event QelEvent<float>? onMouseScroll;

    public void OnBeginDrag(PointerEvent e) => scrollRect.OnBeginDrag(AsLeft(e));

    public void OnDrag(PointerEvent e) => scrollRect.OnDrag(AsLeft(e));

    public void OnEndDrag(PointerEvent e) => scrollRect.OnEndDrag(AsLeft(e));

    public void OnWheel(PointerEvent e) => onMouseScroll?.Invoke(e.Wheel.Y);

    static PointerEvent AsLeft(PointerEvent e)
    {
        e.Button = PointerButton.Left;
        return e;
    }
}
