using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// A convex outline, its points counter-clockwise, inflated by the radius <see cref="Round"/>: a circle is one point, a box four. All overlaps and
/// casts test the Minkowski difference of two outlines against the origin.
/// </summary>
readonly ref struct Convex(ReadOnlySpan<Vector2> points, float round)
{
    /// <summary>Tolerance for a cast that hits a corner exactly.</summary>
    const float Tiny = 1e-5f;

    /// <summary>Points within this distance of the closest one also count as touching.</summary>
    const float Close = 1e-4f;

    public readonly ReadOnlySpan<Vector2> Points = points;
    public readonly float Round = round;

    public Area Bounds
    {
        get
        {
            Vector2 min = Points[0], max = Points[0];
            foreach (var point in Points[1..])
            {
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }
            return Area.FromCorners(min - new Vector2(Round), max + new Vector2(Round));
        }
    }

    /// <summary>Touching counts.</summary>
    public bool Overlaps(Convex other)
    {
        var difference = Difference(other, stackalloc Vector2[Points.Length + other.Points.Length]);
        return difference.Holds(Vector2.Zero);
    }

    /// <summary>How far this outline can move in a direction of length 1 until it touches another; 0 if they overlap already, infinite if it misses.</summary>
    public float DistanceTo(Convex other, Vector2 direction)
    {
        var difference = Difference(other, stackalloc Vector2[Points.Length + other.Points.Length]);
        return difference.Holds(Vector2.Zero) ? 0 : difference.DistanceFromOrigin(direction);
    }

    /// <summary>The contact point with an outline that just touches this one; for an edge contact, its middle.</summary>
    public Vector2 TouchPoint(Convex other)
    {
        var (here, there, best) = (default(Area), default(Area), float.PositiveInfinity);
        foreach (var point in other.Points) Take(OnBorder(point), point);
        foreach (var point in Points) Take(point, other.OnBorder(point));
        return here.Center + (there.Center - here.Center).Unit() * Round;

        void Take(Vector2 mine, Vector2 its)
        {
            var distance = Vector2.Distance(mine, its);
            if (distance > best + Close) return;
            var (onMine, onIts) = (Area.FromCorners(mine, mine), Area.FromCorners(its, its));
            var nearer = distance < best - Close;
            (here, there) = nearer ? (onMine, onIts) : (here.Union(onMine), there.Union(onIts));
            if (nearer) best = distance;
        }
    }

    /// <summary>The point of this outline nearest to another; the point itself when it lies inside.</summary>
    public Vector2 Nearest(Vector2 to)
    {
        if (Holds(to)) return to;
        var border = OnBorder(to);
        return border + (to - border).Unit() * Round;
    }

    bool Holds(Vector2 point)
    {
        var inside = Points.Length > 2;
        for (var i = 0; i < Points.Length; i++)
        {
            if (Vector2.DistanceSquared(OnEdge(i, point), point) <= Round * Round) return true;
            inside &= Cross(Next(i) - Points[i], point - Points[i]) >= 0;
        }
        return inside;
    }

    float DistanceFromOrigin(Vector2 direction)
    {
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < Points.Length; i++)
        {
            var from = Points[i];
            var edge = Next(i) - from;
            var outward = new Vector2(edge.Y, -edge.X).Unit();
            var towards = Vector2.Dot(direction, outward);
            if (towards < 0)
            {
                from += outward * Round;
                var distance = Vector2.Dot(from, outward) / towards;
                var along = Vector2.Dot(direction * distance - from, edge) / edge.LengthSquared();
                if (distance >= 0 && along is >= -Tiny and <= 1 + Tiny) nearest = MathF.Min(nearest, distance);
            }
            if (Round <= 0) continue;
            // The round corner.
            var middle = Vector2.Dot(Points[i], direction);
            var aside = Points[i].LengthSquared() - middle * middle;
            if (middle > 0 && aside <= Round * Round) nearest = MathF.Min(nearest, middle - MathF.Sqrt(Round * Round - aside));
        }
        return nearest;
    }

    /// <summary>The Minkowski difference (other minus this), built by merging the edges of both in order of direction.</summary>
    Convex Difference(Convex other, Span<Vector2> into)
    {
        int here = Lowest(Points, -1), there = Lowest(other.Points, 1), count = 0;
        int i = 0, j = 0;
        while (i < Points.Length || j < other.Points.Length)
        {
            var from = At(Points, here + i);
            var to = At(other.Points, there + j);
            into[count++] = to - from;
            var turn = Cross(from - At(Points, here + i + 1), At(other.Points, there + j + 1) - to);
            var stepHere = j == other.Points.Length || i < Points.Length && turn >= 0;
            var stepThere = i == Points.Length || j < other.Points.Length && turn <= 0;
            if (stepHere) i++;
            if (stepThere) j++;
        }
        return new(into[..count], Round + other.Round);
    }

    static int Lowest(ReadOnlySpan<Vector2> points, float sign)
    {
        var lowest = 0;
        for (var i = 1; i < points.Length; i++)
        {
            var lower = (points[i] - points[lowest]) * sign;
            if (lower.Y < 0 || lower.Y == 0 && lower.X < 0) lowest = i;
        }
        return lowest;
    }

    static Vector2 At(ReadOnlySpan<Vector2> points, int index) => points[index % points.Length];

    Vector2 Next(int i) => Points[i + 1 < Points.Length ? i + 1 : 0];

    Vector2 OnBorder(Vector2 point)
    {
        var nearest = Points[0];
        for (var i = 0; i < Points.Length; i++)
        {
            var onEdge = OnEdge(i, point);
            if (Vector2.DistanceSquared(onEdge, point) < Vector2.DistanceSquared(nearest, point)) nearest = onEdge;
        }
        return nearest;
    }

    Vector2 OnEdge(int i, Vector2 point)
    {
        var edge = Next(i) - Points[i];
        var length = edge.LengthSquared();
        return length > 0 ? Points[i] + edge * Math.Clamp(Vector2.Dot(point - Points[i], edge) / length, 0, 1) : Points[i];
    }

    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
