using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>Keeps the player's hero on the platform where the least damage by monsters' projectiles is to be expected.</summary>
public sealed class PveDogeMonsterArrow : SpecialBehaviour
{
    /// <summary>How far ahead projectiles are predicted, in seconds.</summary>
    const float DelayTime = .4f;

    AIPlans aiPlans => field ??= Object.GetOrAdd<AIPlans>();

    protected override void Begin() => Every(5, Detail, static () => FightIsOn);

    void Detail()
    {
        if (aiMoveStrategy.IsMoving || aiPlans.aiCanMovePlans.MinBy(ThreatOf) is not { } safest || !aiMoveStrategy.CanMove(safest)) return;
        aiMoveStrategy.NotIdleMoveTo(safest, aiPlans.GetRandomPosOnPlan(safest));
    }

    /// <summary>The damage of the projectiles that are about to cross a platform, or a hero on it.</summary>
    float ThreatOf(FindWayPlanStruct plan)
    {
        Area room = new(plan.PlanLeft, plan.PlanDown, plan.Width, plan.PlanTop - plan.PlanDown + HERO_COLLIDER_HEIGHT);
        var threat = 0f;
        foreach (var shot in aiRole.team!.other!.arrows)
            if (shot.Get<TSEntity>() is not null && NFAITool.IsLineInRect(shot.topPos!.Position.XY(), AISkillTool.GetDelayPos(shot, DelayTime), room))
                threat += AISkillTool.AttackOf(shot);
        return threat;
    }
}
