namespace Keepfall.Game;

/// <summary>The blood curse of the bolt.</summary>
[Needs("Attack", "UseRecoverHarm")]
public sealed class NFActionMount_33100Buff : BloodCurse
{
    protected override string StolenHealTag => "血咒术";
}
