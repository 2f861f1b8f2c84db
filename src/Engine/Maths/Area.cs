using System.Numerics;

namespace Keepfall.Engine;

/// <summary>An axis-aligned rectangle, y up. It contains its lower edges but not its upper ones; touching is no overlap.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public static Area FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 p) => p.X >= X && p.X < X + Width && p.Y >= Y && p.Y < Y + Height;

    public bool Overlaps(Area o) => o.X < X + Width && o.X + o.Width > X && o.Y < Y + Height && o.Y + o.Height > Y;

    /// <summary>The common part; without one, an empty area.</summary>
    public Area Intersect(Area o)
    {
        var min = Vector2.Max(Min, o.Min);
        return FromCorners(min, Vector2.Max(min, Vector2.Min(Max, o.Max)));
    }

    public Area Union(Area o) => FromCorners(Vector2.Min(Min, o.Min), Vector2.Max(Max, o.Max));
}
