using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Projects world positions into a camera's picture, whose corners are (-1, -1) and (1, 1).</summary>
readonly struct View
{
    readonly Vector3 right, up, forward;
    readonly Vector2 origin, halfPixels;
    readonly float depth;

    public View(Camera camera)
    {
        var half = camera.Corner;
        var eye = camera.Transform;
        halfPixels = camera.PictureSize / 2;
        right = eye.Right / half.X;
        up = eye.Up / half.Y;
        forward = eye.Forward;
        origin = -new Vector2(Vector3.Dot(eye.Position, right), Vector3.Dot(eye.Position, up));
        depth = -Vector3.Dot(eye.Position, forward);
    }

    /// <summary>The matrix from an object's local x-y plane to the picture.</summary>
    public Matrix3x2 Map(Transform flat)
    {
        var m = flat.ToWorld;
        Vector3 x = new(m.M11, m.M12, m.M13), y = new(m.M21, m.M22, m.M23), at = m.Translation;
        return new(
            Vector3.Dot(x, right), Vector3.Dot(x, up),
            Vector3.Dot(y, right), Vector3.Dot(y, up),
            Vector3.Dot(at, right) + origin.X, Vector3.Dot(at, up) + origin.Y);
    }

    /// <summary>Snaps the matrix's origin to the pixel grid, unless it is rotated.</summary>
    public Matrix3x2 ToWholePixels(Matrix3x2 map)
    {
        if (map.M12 != 0 || map.M21 != 0) return map;
        map.M31 = MathF.Round((map.M31 + 1) * halfPixels.X) / halfPixels.X - 1;
        map.M32 = MathF.Round((map.M32 + 1) * halfPixels.Y) / halfPixels.Y - 1;
        return map;
    }

    public float DepthOf(Transform what) => Vector3.Dot(what.ToWorld.Translation, forward) + depth;
}
