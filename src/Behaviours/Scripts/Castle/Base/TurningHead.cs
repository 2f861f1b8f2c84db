using System.Numerics;

namespace Keepfall.Game;

/// <summary>Raises or lowers a bone of a machine's rig towards where the machine aims.</summary>
public sealed class TurningHead : Component
{
    /// <summary>Degrees a second.</summary>
    const float Speed = 180;

    public Skeleton rig = null!;
    public string bone = "head";

    /// <summary>Degrees each way.</summary>
    public float limit = 35;

    float wanted, angle;

    /// <param name="direction">In the world; zero for the rest pose.</param>
    public void Aim(Vector2 direction) => wanted = Math.Clamp(float.RadiansToDegrees(MathF.Atan2(direction.Y, MathF.Abs(direction.X))), -limit, limit);

    protected override void OnFrame()
    {
        if (angle == wanted) return;
        angle += Math.Clamp(wanted - angle, -Speed * Time.Delta, Speed * Time.Delta);
        rig.Bone(bone)?.Turn = angle;
    }
}
