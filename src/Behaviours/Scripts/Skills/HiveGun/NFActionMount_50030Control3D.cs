namespace Keepfall.Game;

/// <summary>The gilded hive gun, which stands in the background until it is ridden.</summary>
public sealed class NFActionMount_50030Control3D : NFActionMount_50030ControlBase
{
    const float FreeDepth = 2;

    public Transform rotateBaseTrans = null!;

    protected override void Begin()
    {
        base.Begin();
        unit.SetP(RotationMode, 1);
    }

    protected override void RiderChanged(bool riding) => rotateBaseTrans.SetPosZ(Transform.Position.Z - ViewDepth.Towards(riding ? 0 : FreeDepth));
}
