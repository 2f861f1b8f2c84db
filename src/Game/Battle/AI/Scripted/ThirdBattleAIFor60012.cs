/*
 * Bars the hero's skills and weights its answers towards dodging, all before base.OnWake starts
 * the AI, until RemoveBanSkill lifts the bar.
 */
namespace Keepfall.Game;

/// <summary>Shows the player why skill 60012 is worth having: it dodges everything, and casts nothing until the lesson allows it.</summary>
public sealed class ThirdBattleAIFor60012 : ScriptedAI
{
    /// <summary>
    /// Set while the bar that OnWake added is in place, so that a repeated RemoveBanSkill doesn't
    /// remove the status again.
    /// </summary>
    bool isBanned;

    protected override int Level => AILevelOfDifficulty.MaxLevel;

    public void RemoveBanSkill()
    {
        if (isBanned) aiRole.RemovePConver(NFUnit.StatusType.CANTSKILL, true);
        isBanned = false;
    }

    protected override void OnWake()
    {
        var weights = Object.GetOrAdd<AIWeight>();
        weights.ResetDodgeWeight(10000000);
        weights.ResetDefendWeight(0);
        Object.GetOrAdd<AIResponsePlayerSkills>().isOnlyDodge = true;
        aiRole.AddPConver(NFUnit.StatusType.CANTSKILL, true);
        isBanned = true;
        // Comes last because it calls StartAI, which should find the weights and the bar in place.
        base.OnWake();
    }

    protected override void Begin() => Include(
        Object.GetOrAdd<AIResponsePlayerSkills>(), aiMoveStrategy, Object.GetOrAdd<ComboController>(), Object.GetOrAdd<AIFission>(),
        Object.GetOrAdd<ForceDodgeArrows>(), Object.GetOrAdd<CommonAttack>());
}
