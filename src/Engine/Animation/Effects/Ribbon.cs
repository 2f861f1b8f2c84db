using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>Builds the quads of a band along a row of points, with a sprite stretched over it or repeated along it.</summary>
sealed class Ribbon
{
    readonly record struct Point(Vector2 Place, float Width, Color Color);

    readonly List<Point> points = [];

    public void Clear() => points.Clear();

    public void Add(Vector2 place, float width, Color color)
    {
        // Skip duplicate points, which give no direction.
        if (points.Count == 0 || Vector2.DistanceSquared(points[^1].Place, place) > 1e-10f) points.Add(new(place, width, color));
    }

    /// <param name="repeat">The length that one sprite covers; 0 stretches one over the whole band.</param>
    /// <param name="shift">Moves the repeated sprite along the band.</param>
    public void Build(QuadBuffer quads, Sprite? sprite, float repeat, float shift)
    {
        if (points.Count < 2) return;
        var all = CollectionsMarshal.AsSpan(points);
        var length = 0f;
        for (var i = 1; i < all.Length; i++) length += Vector2.Distance(all[i - 1].Place, all[i].Place);
        if (repeat <= 0 || sprite is null) (repeat, shift) = (length, 0);

        var texture = sprite?.Texture ?? Texture.White;
        var uv = sprite?.Uv ?? new(.5f, .5f, 0, 0);
        var along = -shift / repeat;
        along -= MathF.Floor(along);
        var side = SideAt(all, 0);
        for (var i = 1; i < all.Length; i++)
        {
            var (from, to, nextSide) = (all[i - 1], all[i], SideAt(all, i));
            var rest = Vector2.Distance(from.Place, to.Place) / repeat;
            var straight = SideAt(all[(i - 1)..(i + 1)], 0);
            var (done, whole) = (0f, rest);
            while (rest > 0)
            {
                // One quad reaches to the next point or to the end of the sprite, whichever comes first.
                var step = MathF.Min(rest, 1 - along);
                var end = rest - step <= 1e-5f ? 1 : done + step / whole;
                var corners = quads.Add(texture);
                Across(corners, 0, 1, Between(from, to, done), done == 0 ? side : straight, uv, along);
                Across(corners, 3, 2, Between(from, to, end), end == 1 ? nextSide : straight, uv, along + step);
                along = along + step >= 1 - 1e-5f ? 0 : along + step;
                (done, rest) = (end, end == 1 ? 0 : rest - step);
            }
            side = nextSide;
        }
    }

    static Point Between(Point a, Point b, float t) =>
        new(Vector2.Lerp(a.Place, b.Place, t), a.Width + (b.Width - a.Width) * t, Color.Lerp(a.Color, b.Color, t));

    static void Across(Span<Vertex> corners, int low, int high, Point at, Vector2 side, Area uv, float along)
    {
        var color = at.Color.Premultiplied();
        var half = side * (at.Width / 2);
        var u = uv.X + uv.Width * MathF.Min(1, along);
        corners[low] = new(at.Place - half, new(u, uv.Y + uv.Height), color);
        corners[high] = new(at.Place + half, new(u, uv.Y), color);
    }

    /// <summary>The left normal, lengthened in a bend to keep the band's width (a mitre, limited to 2).</summary>
    static Vector2 SideAt(ReadOnlySpan<Point> all, int i)
    {
        var before = i > 0 ? (all[i].Place - all[i - 1].Place).Unit() : Vector2.Zero;
        var after = i + 1 < all.Length ? (all[i + 1].Place - all[i].Place).Unit() : Vector2.Zero;
        var way = (before + after).Unit();
        if (way == Vector2.Zero) way = before;
        var bend = MathF.Max(.5f, Vector2.Dot(way, after == Vector2.Zero ? before : after));
        return new Vector2(-way.Y, way.X) / bend;
    }
}
