using System.Numerics;

namespace Keepfall.Engine;

/// <summary>What a cast met: the shape, where it was touched, and how far the cast had come; 0 when it overlapped from the start.</summary>
public readonly record struct Hit(Shape Shape, Vector2 Point, float Distance);
