namespace Keepfall.Game;

/// <summary>The blood curse of the awakened hero's shots.</summary>
[Needs("Attack")]
public sealed class NFActionMount_01170ArrowBuff : BloodCurse
{
    /// <summary>The curse, if it isn't on this object or above.</summary>
    public NFBuff? NFBuffObj;

    protected override NFUnit? FindUnit() => NFBuffObj ?? base.FindUnit();

    protected override string StolenHealTag => PenaltyTag;
}
