using System.Numerics;

namespace Keepfall.Game;

/// <summary>Snaps a push on the ball to one of 16 directions. The ball and the aim line share it, so the line shows the real push.</summary>
public static class NFActionMount_03000Mathf
{
    const int vecCount = 16;
    const float perAngle = 360f / vecCount;

    /// <summary>The direction in which a side pushes the ball when it touches it along the unit vector <paramref name="contact"/>.</summary>
    public static Vector2 Push(Vector2 forward, Vector2 contact) => GetLimitVec(GetAngle(forward, contact), forward);

    /// <summary>Degrees between two unit vectors, times the sine of that angle: this folds a push from behind forwards.</summary>
    static float GetAngle(Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(from, to), -1, 1))) * (from.X * to.Y - from.Y * to.X);

    static Vector2 GetLimitVec(float angle, Vector2 vec) => vec.WithZ().Rotate(MathF.Floor(angle / perAngle + .5f) * perAngle, Vector3.UnitZ).XY();
}
