using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A raw mouse event at a screen point: move, press, release or wheel. <paramref name="Wheel"/> is in notches, up and right positive.</summary>
public readonly record struct PointerReport(PointerEventKind Kind, Vector2 Position, PointerButton Button = PointerButton.Left, Vector2 Wheel = default);
