using System.Numerics;

namespace Keepfall.Engine;

public enum PointerEventKind
{
    Move,
    Down,
    Up,
    Wheel,
}

/// <summary>Something the hand on the mouse did, at a screen point. <paramref name="Wheel"/> counts notches, up and right positive.</summary>
public readonly record struct PointerEvent(PointerEventKind Kind, Vector2 Position, PointerButton Button = PointerButton.Left, Vector2 Wheel = default);
