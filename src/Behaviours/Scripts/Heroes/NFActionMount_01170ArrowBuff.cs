namespace Keepfall.Game;

/// <summary>The blood curse of the awakened hero's shots.</summary>
[Needs("Attack")]
public sealed class NFActionMount_01170ArrowBuff : BloodCurse
{
    protected override string StolenHealTag => PenaltyTag;
}
