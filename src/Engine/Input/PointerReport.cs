using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Something the hand on the mouse did, at a screen point: a move, press, release or turn of the wheel. <paramref name="Wheel"/> counts notches, up and right positive.</summary>
public readonly record struct PointerReport(PointerEventKind Kind, Vector2 Position, PointerButton Button = PointerButton.Left, Vector2 Wheel = default);
