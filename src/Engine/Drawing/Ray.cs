using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A line into the scene; the direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Distance along the ray to a plane; false if they are parallel.</summary>
    public bool Hits(Vector3 onPlane, Vector3 normal, out float distance)
    {
        var slope = Vector3.Dot(Direction, normal);
        distance = MathF.Abs(slope) < 1e-6f ? 0 : Vector3.Dot(onPlane - Origin, normal) / slope;
        return MathF.Abs(slope) >= 1e-6f;
    }
}
