using System.Numerics;

namespace Keepfall.Game;

/// <summary>The view of the expedition's map: scrolls it by dragging with the left or middle button, and tells of clicks and the wheel.</summary>
public sealed class BigMapBgController : ScrollView, IPointerClick
{
    /// <summary>With the position on the screen.</summary>
    public event QelEvent<Vector2>? OnClickEvent;

    public event QelEvent? OnDragBeginEvent;

    /// <summary>With the notches, above 0 away from the player, and the position on the screen.</summary>
    public event QelEvent<float, Vector2>? OnWheelEvent;

    public void OnPointerClick(PointerEvent e)
    {
        if (!e.Dragging && e.Button == PointerButton.Left) OnClickEvent?.Invoke(e.Position);
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        if (Dragging) OnDragBeginEvent?.Invoke();
    }

    public override void OnWheel(PointerEvent e) => OnWheelEvent?.Invoke(e.Wheel.Y, e.Position);

    protected override bool Scrolls(PointerButton button) => button is PointerButton.Left or PointerButton.Middle;
}
