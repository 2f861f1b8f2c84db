namespace Keepfall.Game;

/// <summary>The computer plays the unit, but the player may lead it.</summary>
public sealed class NFCD_CanControlAI : NFCondition
{
    public override bool GetResult() => unit is NFSpecialActionUnit { isAI: true, canControlAI: true };
}
