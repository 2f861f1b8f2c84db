using System.Collections;

namespace Keepfall.Game;

/// <summary>Getting out of the way: after taking damage, from a skill's projectiles, and by a jump.</summary>
public sealed partial class AIMoveStrategy
{
    QelRoutine? dodgeMove, jumpForDodgingRoutine;

    /// <summary>From the opponent's cast until its projectiles are gone.</summary>
    bool isDodging;

    /// <summary>Damage taken since the last move away.</summary>
    float totalHarm;

    /// <summary>True while the hero is moving to the safest slot.</summary>
    public bool isStartDodgePlayerSkill => dodgeMove is { Running: true };

    public void DodgeBegin()
    {
        isDodging = true;
        aiPlans.Clear();
    }

    public void StartDodgeMove(int skillId) => Restart(ref dodgeMove, DodgeMove(skillId));

    public void DodgeEnd()
    {
        isDodging = false;
        dodgeMove?.Stop();
        aiPlans.Clear();
    }

    /// <summary>Jumps, and steers towards the opponent or away with these chances.</summary>
    public void RestartJumpRoutine(float frontRate, float backRate) => Restart(ref jumpForDodgingRoutine, JumpForDodging(frontRate, backRate));

    /// <summary>Registers a projectile's threat once its course is known.</summary>
    public IEnumerator WaitCalculate(NFArrow arrow, int assistType, float attack)
    {
        const float LongestCurveWait = .61f;
        var record = arrow.GetInfo();
        yield return null;
        if (assistType is 8 or 9)
            foreach (var step in Pause(LongestCurveWait, () => record!.position.X * Side >= 0)) yield return step;
        if (!NFUnitInfoTools.CheckNoneOrDes(record) && !record!.hidden) aiPlans.CalculateArrowsMenace(arrow, assistType, attack);
    }

    void WatchHarm()
    {
        totalHarm = 0;
        aiRole.OnHarm += OnHarm;
        Duty.OnEnd(() => aiRole.OnHarm -= OnHarm);
    }

    void OnHarm(NFHarmEvent harm)
    {
        if (harm.value <= 0 || (totalHarm += harm.value) < aiRole.maxHp * Difficulty.HpRateForDodging) return;
        totalHarm = 0;
        if (IsNotDodge() && (!isBigSkillExisted || SkillTypeCollection.Is(playerRole!.bigSkillId, "flee"))) MoveWhenHarm();
    }

    void MoveWhenHarm()
    {
        const int Barrage = 5;
        isIdleMove = false;
        if (aiPlans.IsExistAnotherDodgePlan()) FleeTo(aiPlans.GetMaxDeltaYPlan());
        else if (IsGrounded && (aiRole.team!.other!.arrows.Count >= Barrage || isBigSkillExisted && SkillTypeCollection.Is(playerRole!.bigSkillId, "jump")))
            RestartJumpRoutine(.33f, .33f);
    }

    IEnumerator DodgeMove(int skillId)
    {
        yield return null;
        while (true)
        {
            var slots = aiPlans.GetMinMenacePlans();
            if (!SkillTypeCollection.canMoveToGroundSkillIDsWhenDodge.Contains(skillId) && !aiPlans.IsOnlyGround())
                slots.RemoveAll(slot => aiPlans.IsGroundLevel(slot.StandHeight));
            if (aiPlans.GetNotRayPlan(slots) is { } safe && CanMove(safe))
            {
                var hp = aiRole.hp;
                foreach (var step in Pause(Difficulty.ResponseDelayTime, () => aiRole.hp < hp)) yield return step;
                NotIdleMoveTo(safe, aiPlans.GetRandomPosOnPlan(safe));
                while (IsMoving) yield return null;
            }
            yield return Steps(5);
        }
    }

    /// <summary>Steers once at random, then lets itself drop; past an edge of its platform it steers back.</summary>
    IEnumerator JumpForDodging(float frontRate, float backRate)
    {
        const float TakeOffTime = .2f;
        StopAction();
        aiRole.Jump();
        foreach (var step in Pause(TakeOffTime, () => !IsGrounded)) yield return step;
        var direction = GetJumpDirection(frontRate, backRate);
        var steeringSteps = Rng.Range(10, 15);
        var edgeOffset = Rng.Range(-.3f, .3f);
        var plan = GetCurrentStandPlan();
        var steersFreely = true;
        while (!IsGrounded)
        {
            var x = Position.X - edgeOffset;
            var inward = plan is null ? Side : x <= plan.PlanLeft ? 1 : x >= plan.PlanRight ? -1 : 0;
            steersFreely &= inward == 0;
            if (plan is null || inward != 0 && aiRole.trans!.speed.Y <= 0) direction = inward;
            else if (steersFreely && steeringSteps-- < 0) direction = 0;
            aiRole.Move(direction);
            yield return null;
        }
        aiRole.Move(0);
    }

    int GetJumpDirection(float frontRate, float backRate)
    {
        var draw = Rng.Unit;
        return draw < frontRate ? -Side : draw < frontRate + backRate ? Side : 0;
    }

    /// <summary>The platform to land on: mostly the main one.</summary>
    FindWayPlanStruct? GetCurrentStandPlan() =>
        aiPlans.GetCurrentStandPlan() is { } under && !aiPlans.IsGroundLevel(under.PlanTop) && Rng.Unit > .75f ? under : aiPlans.MainPlan;
}
