using System.Numerics;

namespace Keepfall.Game;

/// <summary>Ballistics for projectiles, and checks for boxed numbers.</summary>
public static class MathTool
{
    /// <summary>Both roots of ax² + bx + c = 0, or null when there is no real one.</summary>
    public static float[]? QuadraticEquation(float a, float b, float c) => Roots(a, b, c) is var (first, second) ? [first, second] : null;

    /// <summary>The velocities of that speed that hit the target, the flat arc first; out of reach, the one that comes closest.</summary>
    public static List<Vector2> ParabolicInitialVelocity(Vector2 pos0, Vector2 pos1, float g, float v)
    {
        var way = pos1 - pos0;
        if (SquaredFlightTimes(way, g, v) is not { } times) return [OutOfReach(way, g, v)];
        List<Vector2> found = [];
        foreach (var time in (ReadOnlySpan<float>)[times.Flat, times.High])
            if (time > 0) found.Add(Launch(way, g, time));
        return found;
    }

    /// <summary>One velocity of that speed: the flat arc or the high one.</summary>
    public static Vector2 ParabolicInitSpeed(Vector2 pos0, Vector2 pos1, float g, float v, bool high)
    {
        var way = pos1 - pos0;
        if (SquaredFlightTimes(way, g, v) is { } times)
        {
            var (first, second) = high ? (times.High, times.Flat) : times;
            if (first > 0) return Launch(way, g, first);
            if (second > 0) return Launch(way, g, second);
        }
        return OutOfReach(way, g, v);
    }

    /// <summary>The velocity of a flight whose peak is at <paramref name="height"/>, or at the higher end if that is above it.</summary>
    public static Vector2 ParabolicInitialVelocityWithHeight(Vector2 pos0, Vector2 pos1, float g, float height)
    {
        var peak = Math.Max(height, Math.Max(pos0.Y, pos1.Y));
        var rise = MathF.Sqrt(2 * (peak - pos0.Y) / g);
        var fall = MathF.Sqrt(2 * (peak - pos1.Y) / g);
        return new((pos1.X - pos0.X) / (rise + fall), rise * g);
    }

    public static bool IsNumber(object? value) => value is int or float or byte;

    public static bool IsNumber2(object? value, out float number)
    {
        (var known, number) = value switch
        {
            float f => (true, f),
            int i => (true, i),
            byte b => (true, b),
            _ => (false, 0f),
        };
        return known;
    }

    static (float First, float Second)? Roots(float a, float b, float c)
    {
        var d = b * b - 4 * a * c;
        if (d < 0) return null;
        var root = MathF.Sqrt(d);
        return ((-b - root) / (2 * a), (root - b) / (2 * a));
    }

    static (float Flat, float High)? SquaredFlightTimes(Vector2 way, float g, float v)
    {
        var down = -MathF.Abs(g);
        return Roots(down * down / 4, -(v * v + way.Y * down), way.LengthSquared());
    }

    static Vector2 Launch(Vector2 way, float g, float squaredTime)
    {
        var time = MathF.Sqrt(squaredTime);
        return new(way.X / time, (way.Y + MathF.Abs(g) * squaredTime / 2) / time);
    }

    static Vector2 OutOfReach(Vector2 way, float g, float v)
    {
        var b = 2 * v * v + 2 * way.Y * MathF.Abs(g);
        // Far below there is no such angle: aim straight at the target.
        if (b < v * v) return way.Unit() * v;
        var angle = MathF.Asin(v / MathF.Sqrt(b));
        return new(v * MathF.Cos(angle) * (way.X < 0 ? -1 : 1), v * MathF.Sin(angle));
    }
}
