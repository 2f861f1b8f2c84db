using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>
/// Overlap and cast queries on colliders, filtered by a layer mask (<see cref="Layers.Mask"/>). Each fills the caller's buffer, drops what doesn't
/// fit and returns the count. The order is deterministic: shapes by age, hits nearest first.
/// </summary>
public static class Contacts
{
    static readonly List<Hit> Hits = [];

    /// <summary>Everything that overlaps or touches a shape, without the shape itself.</summary>
    public static int Of(Shape shape, uint layers, Span<Shape> found) => shape.Running && !shape.Empty ? Find(shape.Outline, layers, found, shape) : 0;

    public static int AtPoint(Vector2 point, uint layers, Span<Shape> found) => Find(new([point], 0), layers, found);

    public static int InCircle(Vector2 center, float radius, uint layers, Span<Shape> found) => Find(new([center], radius), layers, found);

    /// <summary>The box is turned counter-clockwise by an angle in degrees.</summary>
    public static int InBox(Vector2 center, Vector2 size, float angle, uint layers, Span<Shape> found) =>
        Find(new(BoxCorners(center, size, angle, stackalloc Vector2[4]), 0), layers, found);

    public static int Ray(Vector2 from, Vector2 direction, float length, uint layers, Span<Hit> hits) =>
        Cast(new([from], 0), direction, length, layers, hits);

    public static int CastCircle(Vector2 from, float radius, Vector2 direction, float length, uint layers, Span<Hit> hits) =>
        Cast(new([from], radius), direction, length, layers, hits);

    /// <summary>Moves a box, turned counter-clockwise by an angle in degrees.</summary>
    public static int CastBox(Vector2 from, Vector2 size, float angle, Vector2 direction, float length, uint layers, Span<Hit> hits) =>
        Cast(new(BoxCorners(from, size, angle, stackalloc Vector2[4]), 0), direction, length, layers, hits);

    static int Find(Convex outline, uint layers, Span<Shape> found, Shape? without = null)
    {
        var count = 0;
        foreach (var shape in ShapeGrid.Near(outline.Bounds, layers))
        {
            if (count == found.Length) break;
            if (shape != without && outline.Overlaps(shape.Outline)) found[count++] = shape;
        }
        return count;
    }

    static int Cast(Convex outline, Vector2 direction, float length, uint layers, Span<Hit> hits)
    {
        direction = direction.Unit();
        if (direction == Vector2.Zero) length = 0;
        var start = outline.Bounds;
        // Cap the length so that an infinite ray still has finite bounds.
        var way = direction * MathF.Min(length, 1e6f);
        var area = start.Union(start with { X = start.X + way.X, Y = start.Y + way.Y });

        Hits.Clear();
        Span<Vector2> moved = stackalloc Vector2[outline.Points.Length];
        foreach (var shape in ShapeGrid.Near(area, layers))
        {
            var distance = outline.DistanceTo(shape.Outline, direction);
            if (!(distance <= length)) continue;
            for (var i = 0; i < moved.Length; i++) moved[i] = outline.Points[i] + direction * distance;
            var touched = distance > 0 ? shape.Outline.TouchPoint(new(moved, outline.Round)) : shape.Outline.Nearest(start.Center);
            Hits.Add(new(shape, touched, distance));
        }
        var sorted = CollectionsMarshal.AsSpan(Hits);
        sorted.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Shape.Id.CompareTo(b.Shape.Id));
        var count = Math.Min(sorted.Length, hits.Length);
        sorted[..count].CopyTo(hits);
        return count;
    }

    static ReadOnlySpan<Vector2> BoxCorners(Vector2 center, Vector2 size, float angle, Span<Vector2> room)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var x = new Vector2(cos, sin) * (MathF.Abs(size.X) / 2);
        var y = new Vector2(-sin, cos) * (MathF.Abs(size.Y) / 2);
        room[0] = center - x - y;
        room[1] = center + x - y;
        room[2] = center + x + y;
        room[3] = center - x + y;
        return room;
    }
}
