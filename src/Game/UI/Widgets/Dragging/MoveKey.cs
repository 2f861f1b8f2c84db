using System.Numerics;

namespace Keepfall.Game;

/// <summary>A button that the player can drag within limits.</summary>
public sealed class MoveKey : Component, IPointerDown, IDrag
{
    /// <summary>The limits of its anchored position.</summary>
    public Vector2 leftUp, rightDown;

    /// <summary>Templates may set these, but nothing reads them.</summary>
    public Vector2 rightUp, leftDown;

    Vector2 offset;

    public void OnPointerDown(PointerEvent e)
    {
        if (PlaceOf(e) is { } place) offset = Object.Rect.AnchoredPosition - place;
    }

    public void OnDrag(PointerEvent e)
    {
        if (PlaceOf(e) is { } place) Object.Rect.AnchoredPosition = Vector2.Clamp(place + offset, new(leftUp.X, rightDown.Y), new(rightDown.X, leftUp.Y));
    }

    Vector2? PlaceOf(PointerEvent e) =>
        e.Camera is { } camera && Object.Parent?.Transform is UiRect parent && camera.ScreenToLocal(parent, e.Position, out var place) ? place : null;
}
