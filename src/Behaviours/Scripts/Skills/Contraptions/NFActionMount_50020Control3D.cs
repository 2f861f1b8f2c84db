namespace Keepfall.Game;

/// <summary>Sets the battering ram behind the servants that walk beside it.</summary>
public sealed class NFActionMount_50020Control3D : UnitScript<NFServant>
{
    public Transform rotateBaseTrans = null!;

    protected override void Begin() => rotateBaseTrans.SetPosZ(Transform.Position.Z - ViewDepth.Towards(1));
}
