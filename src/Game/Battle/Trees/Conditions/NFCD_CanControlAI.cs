namespace Keepfall.Game;

/// <summary>The unit is AI-controlled and has <c>canControlAI</c> set.</summary>
public sealed class NFCD_CanControlAI : NFCondition
{
    public override bool GetResult() => unit is NFSpecialActionUnit { isAI: true, canControlAI: true };
}
