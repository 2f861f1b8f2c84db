using System.Numerics;

namespace Keepfall.Game;

/// <summary>Flight curves, and what they cross.</summary>
public static class AIParabola
{
    /// <summary>The path of a body thrown from a point.</summary>
    public static DisplacementEquation GetEquationBySpeedAndGravity(Vector2 speed, float gravity, Vector2 from)
    {
        var secondsPerUnit = speed.X == 0 ? 1 : 1 / speed.X;
        return new(-gravity / 2 * secondsPerUnit * secondsPerUnit, speed.Y * secondsPerUnit, 0, from.X, from.Y);
    }

    /// <summary>Null when two of the points lie above one another.</summary>
    public static DisplacementEquation? GetEquationByThreePoints(Vector2 one, Vector2 two, Vector2 three)
    {
        var (first, second) = (two - one, three - one);
        var a = (second.Y / second.X - first.Y / first.X) / (second.X - first.X);
        return float.IsFinite(a) ? new(a, first.Y / first.X - a * first.X, 0, one.X, one.Y) : null;
    }

    public static float GetParabolaY(float x, DisplacementEquation d) => d.yOffset + d.c + (d.b + d.a * (x - d.xOffset)) * (x - d.xOffset);

    /// <summary>The two ends lie on opposite sides of the curve.</summary>
    public static bool IsParabolaIntersectWithLine(Vector2 start, Vector2 end, DisplacementEquation d) =>
        (start.Y - GetParabolaY(start.X, d)) * (end.Y - GetParabolaY(end.X, d)) < 0;

    public static bool IsParabolaIntersectWithRect(Area rect, DisplacementEquation d) =>
        IsParabolaIntersectWithLine(new(rect.X, rect.Max.Y), new(rect.Max.X, rect.Y), d) || IsParabolaIntersectWithLine(rect.Min, rect.Max, d);
}
