namespace Keepfall.Game;

/// <summary>The ribbon in which the gilded boiler arrives. It sits on the rig, whose entrance takes the ribbon off.</summary>
public sealed class NFActionMount_50036Anim3D_Event : UnitScript<NFServant>
{
    /// <summary>The ribbon's slot.</summary>
    public string smr = "";

    SkeletonSlot? Ribbon => Get<Skeleton>()?.Slot(smr);

    public void HiddenPiaoDai() => Ribbon?.Visible = false;

    protected override void Begin() => Ribbon?.Visible = true;
}
