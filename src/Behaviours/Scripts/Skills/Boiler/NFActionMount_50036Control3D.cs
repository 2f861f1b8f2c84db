namespace Keepfall.Game;

/// <summary>The gilded boiler, whose guns its animator turns.</summary>
public sealed class NFActionMount_50036Control3D : NFActionMount_50036ControlBase
{
    /// <summary>The model's pivot.</summary>
    public Transform rotateTrans = null!;

    protected override void Begin()
    {
        base.Begin();
        unit.SetP(TreeRotate, false);
        rotateTrans.SetPosZ(Transform.Position.Z + ViewDepth.Towards(1));
    }
}
