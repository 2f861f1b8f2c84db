using System.Numerics;

namespace Keepfall.Game;

/// <summary>Adds the angle of its object to a bone of a rig. Trees and scripts turn the object to aim; the bone keeps its animations.</summary>
public sealed class BonePivot : Component
{
    public Skeleton rig = null!;
    public string bone = "gun";

    protected override void OnLateFrame()
    {
        var right = Vector3.Transform(Vector3.UnitX, Transform.LocalRotation);
        rig.Bone(bone)?.Turn = float.RadiansToDegrees(MathF.Atan2(right.Y, right.X));
    }
}
