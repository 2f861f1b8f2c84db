using System.Numerics;

namespace Keepfall.Game;

/// <summary>Geometry and random helpers for the computer player. Edges count as inside.</summary>
public static class NFAITool
{
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static bool IsLineInRect(Vector2 start, Vector2 end, Area rect) => Crosses(start, end - start, 1, rect);

    public static bool IsRayInRect(Vector2 rayStartPoint, Vector2 rayDirection, Area rect) =>
        Crosses(rayStartPoint, rayDirection, float.PositiveInfinity, rect);

    /// <summary>An item, with a chance in proportion to its weight; null when none has a weight.</summary>
    public static T? DrawWeighted<T>(List<T> items, Func<T, float> weightOf) where T : class
    {
        var left = Rng.Unit * items.Sum(weightOf);
        T? drawn = null;
        foreach (var item in items)
        {
            if (weightOf(item) is not (> 0 and var weight)) continue;
            drawn = item;
            if ((left -= weight) <= 0) break;
        }
        return drawn;
    }

    /// <summary>Any one item; null when there is none.</summary>
    public static T? DrawAny<T>(IEnumerable<T> items) where T : class => items.ToList() is { Count: > 0 } all ? all[Rng.Range(0, all.Count)] : null;

    public static List<T> Shuffled<T>(IEnumerable<T> items)
    {
        List<T> all = [.. items];
        HashtableTool.Shuffle(all);
        return all;
    }

    /// <param name="length">In multiples of <paramref name="way"/>.</param>
    static bool Crosses(Vector2 start, Vector2 way, float length, Area rect)
    {
        var (min, max) = (rect.Min, rect.Max);
        // A line that begins and ends outside a rectangle can only touch it by meeting a diagonal.
        return IsInside(start) || float.IsFinite(length) && IsInside(start + way * length) || Meets(min, max) || Meets(new(min.X, max.Y), new(max.X, min.Y));

        bool IsInside(Vector2 point) => point == Vector2.Clamp(point, min, max);

        bool Meets(Vector2 a, Vector2 b)
        {
            var turn = Cross(way, b - a);
            var (along, across) = (Cross(a - start, b - a) / turn, Cross(a - start, way) / turn);
            return turn != 0 && along >= 0 && along <= length && across is >= 0 and <= 1;
        }
    }
}
