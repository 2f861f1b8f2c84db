using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets the player drag its object about, or click it.</summary>
public sealed class ZDrag : Component, IPointerDown, IPointerUp, IDrag
{
    /// <summary>From the pointer to the object's position.</summary>
    Vector2 offset;

    bool dragged;

    /// <summary>Raised with the screen position on a release without a drag.</summary>
    public event QelEvent<ZDrag, Vector2>? OnClick;

    public void OnPointerDown(PointerEvent e)
    {
        dragged = false;
        offset = Transform.LocalPosition.XY() - Object.Rect.Screen2UILocalPosition(e.Position);
    }

    public void OnDrag(PointerEvent e)
    {
        dragged = true;
        Transform.LocalPosition = (Object.Rect.Screen2UILocalPosition(e.Position) + offset).WithZ();
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (!dragged) OnClick?.Invoke(this, e.Position);
    }
}
