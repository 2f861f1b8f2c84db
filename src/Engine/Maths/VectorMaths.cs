using System.Numerics;

namespace Keepfall.Engine;

public static class VectorMaths
{
    /// <summary>Lengths up to this count as nothing when a direction is asked for.</summary>
    const float Tiny = 1e-5f;

    /// <summary>The direction with length 1; nothing for a vector that has no direction to speak of.</summary>
    public static Vector3 Unit(this Vector3 v)
    {
        var length = v.Length();
        return length > Tiny ? v / length : Vector3.Zero;
    }

    public static Vector2 Unit(this Vector2 v)
    {
        var length = v.Length();
        return length > Tiny ? v / length : Vector2.Zero;
    }

    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);

    public static Vector3 WithZ(this Vector2 v, float z = 0) => new(v, z);

    /// <summary>Between two values, never beyond them.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
}
