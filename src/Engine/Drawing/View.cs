using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Brings places in the world into a camera's picture, whose corners are (-1, -1) and (1, 1).</summary>
readonly struct View
{
    readonly Vector3 right, up, forward;
    readonly Vector2 origin;
    readonly float depth;

    public View(Camera camera)
    {
        var half = camera.HalfSize;
        var eye = camera.Transform;
        right = eye.Right / half.X;
        up = eye.Up / half.Y;
        forward = eye.Forward;
        origin = -new Vector2(Vector3.Dot(eye.Position, right), Vector3.Dot(eye.Position, up));
        depth = -Vector3.Dot(eye.Position, forward);
    }

    /// <summary>For points of a flat object's own space.</summary>
    public Matrix3x2 Map(Transform flat)
    {
        var m = flat.ToWorld;
        Vector3 x = new(m.M11, m.M12, m.M13), y = new(m.M21, m.M22, m.M23), at = m.Translation;
        return new(
            Vector3.Dot(x, right), Vector3.Dot(x, up),
            Vector3.Dot(y, right), Vector3.Dot(y, up),
            Vector3.Dot(at, right) + origin.X, Vector3.Dot(at, up) + origin.Y);
    }

    public float DepthOf(Transform what) => Vector3.Dot(what.ToWorld.Translation, forward) + depth;
}
