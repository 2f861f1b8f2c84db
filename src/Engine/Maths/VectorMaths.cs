using System.Numerics;

namespace Keepfall.Engine;

public static class VectorMaths
{
    /// <summary>Vectors up to this length normalise to zero.</summary>
    const float Tiny = 1e-5f;

    /// <summary>The normalised vector; zero for a near-zero one.</summary>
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

    /// <summary>Clamps <paramref name="t"/> to 0..1.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
}
