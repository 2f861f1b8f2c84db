namespace Keepfall.Game;

/// <summary>The rules of the tournament that is on, as far as its fights need them.</summary>
// PENDING(tournament): set both from the tournament's plan.
public sealed partial class ZUserData
{
    public JBSBattleType CurrentJBSBattleType = JBSBattleType.正常战斗;

    /// <summary>The number that goes with the format: a factor, or the seconds between bombs.</summary>
    public float JbsParameter = 1;
}
