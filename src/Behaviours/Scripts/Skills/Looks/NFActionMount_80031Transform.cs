namespace Keepfall.Game;

/// <summary>Puts a unit at one depth as the local player sees it.</summary>
public sealed class NFActionMount_80031Transform : UnitScript
{
    /// <summary>World z for a player on the left side.</summary>
    public float offset;

    protected override void Begin() => Transform.SetPosZ(ViewDepth.Towards(-offset));
}
