namespace Keepfall.Game;

/// <summary>Covers a scroll view so that any mouse button drags it. The wheel raises <see cref="onMouseScroll"/> instead of scrolling.</summary>
public sealed class MiddleClickMask : UIMiddleClickMask, IWheel
{
    public event QelEvent<float>? onMouseScroll;

    public void OnWheel(PointerEvent e) => onMouseScroll?.Invoke(e.Wheel.Y);

    protected override PointerEvent HandOn(PointerEvent e)
    {
        e.Button = PointerButton.Left;
        return e;
    }
}
