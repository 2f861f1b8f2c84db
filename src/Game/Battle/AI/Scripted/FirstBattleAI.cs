namespace Keepfall.Game;

/// <summary>The gentlest opponent: strolls, attacks, and casts two skills at long intervals until it is badly hurt.</summary>
public sealed class FirstBattleAI : ScriptedAI
{
    /// <summary>The distances from the middle between which it moves.</summary>
    const float nearOriginMin = 7.3f, farAwayOriginMax = 16.2f;

    /// <summary>At or below this height it is on the ground.</summary>
    const float GroundLevel = -4;

    const int SecondSkill = 80021;

    public bool canAttack = true, canMove = true;

    /// <summary>The hero is hurt so badly that it has stopped casting.</summary>
    bool isJueXing;

    float firstSkillTime, secondSkillTime, lastMoveTime;

    NFAIMove aiMove => field ??= Object.GetOrAdd<NFAIMove>();

    protected override int Level => AILevelOfDifficulty.MinLevel;

    /// <summary>Cancels the running move.</summary>
    public void StopAction() => aiMove.Cancel();

    protected override void Begin()
    {
        Include(aiMove);
        Every(10, Decide, static () => FightIsOn);
    }

    void Decide()
    {
        isJueXing |= HpRate <= .3f;
        if (canAttack) AttackPlayer();
        if (canAttack && !isJueXing)
        {
            if (HpRate >= .5f) CastEvery(5, SkillAt(1), ref firstSkillTime);
            CastEvery(10, aiRole.GetSkillInfo(SecondSkill, 0), ref secondSkillTime);
        }
        if (canMove && IsGrounded && !aiMove.IsMoving && ChoosePlan() is { } plan) MoveOnto(plan);
    }

    void CastEvery(float seconds, NFSkillInfo? skill, ref float lastTime)
    {
        if (skill is null || !CanRelease(skill) || Now - lastTime <= seconds) return;
        lastTime = Now;
        aiRole.Attack(skill, PlayerHeart);
    }

    /// <summary>From the ground the lowest platform above it; else, now and then, any other one.</summary>
    FindWayPlanStruct? ChoosePlan()
    {
        var raised = (aiRole.team!.FindWayPlanStructs ?? []).Where(static plan => plan.PlanTop > GroundLevel);
        if (Position.Y <= GroundLevel) return raised.Where(plan => aiMove.GetPlansToDestination(new(plan.PlanRect.Center.X, plan.PlanTop)) is not null)
            .MinBy(static plan => plan.PlanTop);
        if (Now - lastMoveTime < Rng.Range(2f, 6)) return null;
        var under = FindWayPlanStruct.Under(Position, raised);
        return NFAITool.DrawAny(raised.Where(plan => plan != under)) ?? under;
    }

    void MoveOnto(FindWayPlanStruct plan)
    {
        var x = plan.PlanLeft + Rng.Range(.1f, .9f) * plan.Width;
        aiMove.MoveToDestination(new(Side * Math.Clamp(Side * x, nearOriginMin, farAwayOriginMax), plan.PlanTop), _ => lastMoveTime = Now);
    }
}
