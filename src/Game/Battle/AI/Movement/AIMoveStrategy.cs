using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Decides where a computer-run hero goes. This file starts and cancels moves, strolls while idle, and returns from the ground to the castle.
/// </summary>
public sealed partial class AIMoveStrategy : AIPart
{
    /// <summary>The chance of a jump in place of an idle move, when there is nowhere to dodge to.</summary>
    [RunTime] public float jumpRateWhenOnlyHasMainPlan;

    FindWayPlanStruct? currentTargetPlan;
    QelRoutine? idleMoveRoutine, moveToOneSideRoutine;

    /// <summary>False once a move with a purpose has begun, which ends a row of idle moves.</summary>
    bool isIdleMove;

    /// <summary>The running move must not be disturbed.</summary>
    bool isUrgent;

    public MoveState currentMoveState => isDodging || isUrgent ? MoveState.Ban : MoveState.Can;

    public bool IsMoving => aiMove.IsMoving;

    AIPlans aiPlans => field ??= Object.GetOrAdd<AIPlans>();

    NFAIMove aiMove => field ??= Object.GetOrAdd<NFAIMove>();

    /// <summary>It keeps still under the opponent's ultimate, unless that is the falling stars of hero 100009.</summary>
    bool CanIdleMove => !isStartDodgePlayerSkill && !IsMoving && (!isBigSkillExisted || playerRole?.roleid == 100009);

    public bool IsNotDodge() => currentMoveState == MoveState.Can;

    public void StartIdleMove() => Restart(ref idleMoveRoutine, IdleMove());

    public void StopIdleMove()
    {
        idleMoveRoutine?.Stop();
        StopAction();
    }

    /// <summary>Cancels the running move.</summary>
    public void StopAction() => aiMove.Cancel();

    /// <summary>Walks to the far end of the main platform.</summary>
    public void MoveToOneSide() => Restart(ref moveToOneSideRoutine, MoveToOneSideOnMainPlan());

    /// <summary>False when the hero is on its way there, or there already.</summary>
    public bool CanMove(FindWayPlanStruct target) => target != currentTargetPlan || !IsMoving && MathF.Abs(target.StandHeight - Position.Y) > .5f;

    /// <param name="then">Called with whether the hero arrived.</param>
    public void NotIdleMoveTo(FindWayPlanStruct plan, Vector2 point, Action<bool>? then = null)
    {
        isIdleMove = false;
        MoveTo(plan, point, arrived =>
        {
            totalHarm = 0;
            then?.Invoke(arrived);
        });
    }

    protected override void Begin()
    {
        Include(aiPlans, aiMove);
        WatchHarm();
        WatchBigSkill();
        StartIdleMove();
        Every(10, MoveToMainPlan, static () => NFFight.current!.showFinish);
        Duty.OnEnd(() =>
        {
            if (IsAlive(aiRole)) aiRole.Move(0);
        });
    }

    /// <summary>Moves to any point of a platform, if there is one and <see cref="CanMove"/> allows it.</summary>
    void FleeTo(FindWayPlanStruct? plan, Action<bool>? then = null)
    {
        if (plan is not null && CanMove(plan)) NotIdleMoveTo(plan, aiPlans.GetRandomPosOnPlan(plan), then);
    }

    void HurryTo(FindWayPlanStruct plan, Vector2 point)
    {
        NotIdleMoveTo(plan, point, _ => isUrgent = false);
        isUrgent = IsMoving;
    }

    void MoveTo(FindWayPlanStruct plan, Vector2 point, Action<bool>? then = null)
    {
        StopAction();
        currentTargetPlan = plan;
        aiMove.MoveToDestination(point, arrived =>
        {
            if (!arrived)
            {
                currentTargetPlan = null;
                aiPlans.ChangeAIPlans();
            }
            then?.Invoke(arrived);
        });
    }

    IEnumerator IdleMove()
    {
        while (!FightIsOn) yield return null;
        // New players meet an opponent that only strolls.
        var showsOff = ZUserData.instance?.userInfo.GetVal("win", 0) >= 5 && FightType is GamePara.FIGHT_TYPE_1V1 or GamePara.FIGHT_TYPE_SPECIAL_1V1;
        for (var lastIdleMoveTime = 0f; ; lastIdleMoveTime = Now)
        {
            var due = lastIdleMoveTime + Difficulty.IdleDelayTime;
            do yield return Steps(2);
            while (Now < due || !CanIdleMove || !IsGrounded);
            if (showsOff && !aiPlans.IsExistAnotherDodgePlan() && Rng.Unit < jumpRateWhenOnlyHasMainPlan)
            {
                RestartJumpRoutine(.15f, .15f);
                foreach (var step in Pause(1.5f, () => jumpForDodgingRoutine is not { Running: true })) yield return step;
                continue;
            }
            if (aiPlans.GetRandomPlan() is not { } plan) continue;
            isIdleMove = true;
            foreach (var point in showsOff && Rng.Unit <= .2f ? GetMovePoints(plan) : [aiPlans.GetRandomPosOnPlan(plan)])
            {
                if (!isIdleMove || !aiPlans.IsBelongTo(plan) || !CanIdleMove) break;
                MoveTo(plan, point);
                while (IsMoving && isIdleMove) yield return null;
            }
        }
    }

    /// <summary>To and fro between two points of a platform.</summary>
    Vector2[] GetMovePoints(FindWayPlanStruct plan)
    {
        var first = aiPlans.GetRandomPosOnPlan(plan);
        var (left, right) = (first.X - plan.PlanLeft, plan.PlanRight - first.X);
        var room = MathF.Max(left, right);
        var stride = MathF.Max(room > 2 ? Rng.Range(.8f, 2) : .8f * room, .5f);
        var second = first with { X = first.X + (left > right ? -stride : stride) };
        return [.. Enumerable.Range(0, Difficulty.IdleMoveTimes).Select(index => index % 2 == 0 ? first : second)];
    }

    void MoveToMainPlan()
    {
        if (isStartDodgePlayerSkill || isUrgent || !IsGrounded || !aiPlans.IsGroundLevel(Position.Y)) return;
        if (aiPlans.MainPlan is { } main && !aiPlans.IsGroundLevel(main.PlanTop) && CanMove(main)) HurryTo(main, aiPlans.GetRandomPosOnPlan(main));
    }

    IEnumerator MoveToOneSideOnMainPlan()
    {
        if (IsHeld || aiPlans.MainPlan is not { } main) yield break;
        var end = aiPlans.FarEnd(main).X;
        var direction = end < Position.X ? -1 : 1;
        foreach (var step in Pause(2, () => MathF.Abs(Position.X - end) <= .5f))
        {
            aiRole.Move(direction);
            yield return step;
        }
        aiRole.Move(0);
    }
}
