using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Takes a hero to a point across platforms, with the orders that a player gives: left, right, stop and jump. One move runs at a time.</summary>
public sealed partial class NFAIMove : AIPart
{
    /// <summary>Positions that differ by no more are the same.</summary>
    const float error = .2f;

    /// <summary>Legs that may be spent on one step of the path.</summary>
    const int MostAttempts = 4;

    /// <summary>Seconds after which a walk or a flight has failed: the hero is held, or something bars the way.</summary>
    const float LongestWalk = 6, LongestFlight = 4;

    QelRoutine? move;
    Action<bool>? onEnd;
    bool isMoveFailed;

    public bool IsMoving => onEnd is not null;

    FindWayPlanStruct[] Plans => aiRole.team?.FindWayPlanStructs ?? [];

    /// <summary>Cancels a running move, and starts one if there is a path.</summary>
    /// <param name="result">Told once whether the hero arrived; at once when there is no path.</param>
    public void MoveToDestination(Vector2 target, Action<bool> result)
    {
        Cancel();
        if (!OnDuty || GetPlansToDestination(target) is null)
        {
            result(false);
            return;
        }
        onEnd = result;
        move = Run(MoveToRoutine(target));
    }

    public void Cancel()
    {
        move?.Stop();
        EndMove(arrived: false);
    }

    public FindWayPathStruct? GetPlansToDestination(Vector2 target) => aiRole.PathTo(target, JumpSpeed, AirSpeed);

    protected override void Begin() => Duty.OnEnd(Cancel);

    void EndMove(bool arrived)
    {
        if (onEnd is not { } result) return;
        onEnd = null;
        if (IsAlive(aiRole)) aiRole.Move(0);
        result(arrived);
    }

    IEnumerator MoveToRoutine(Vector2 target)
    {
        isMoveFailed = false;
        yield return null;
        foreach (var step in Pause(LongestFlight, () => IsGrounded)) yield return step;
        foreach (var step in Travel(target))
        {
            if (isMoveFailed) break;
            yield return step;
        }
        EndMove(!isMoveFailed);
    }

    IEnumerable<object?> Travel(Vector2 target)
    {
        // Planned again: a hero that was in the air has landed who knows where.
        var path = GetPlansToDestination(target)?.findWayPlanStructs;
        isMoveFailed = path is null;
        if (path is null) yield break;
        var goal = path[^1];
        foreach (var next in path.Skip(1))
        {
            FindWayPlanStruct? start = null;
            for (var attempt = 0; !StandsOn(next) && !StandsOn(goal); attempt++)
            {
                var current = Array.Find(Plans, StandsOn);
                var via = current is null ? null : CanAToB(current, goal) ? goal : IsTooHigh(current, next) ? GetTempPlan(current, next) : next;
                isMoveFailed |= via is null || attempt == MostAttempts || start is not null && StandsOn(start) || IsPlanDestroy(next);
                if (isMoveFailed) yield break;
                start ??= current;
                foreach (var step in MoveAToB(current!, via!, target)) yield return step;
            }
        }
        foreach (var step in MoveToTargetX(target.X)) yield return step;
    }

    IEnumerable<object?> MoveAToB(FindWayPlanStruct from, FindWayPlanStruct to, Vector2 target)
    {
        if (GetStartX(from, to) is not var (takeOff, fall))
        {
            isMoveFailed = true;
            yield break;
        }
        foreach (var step in MoveToTargetX(takeOff)) yield return step;
        if (fall == 0) aiRole.Jump();
        // The order takes a few steps to come back through the relay; a fall has to clear the edge before the hero steers.
        for (var giveUp = Now + 1; Now < giveUp && (IsGrounded || fall != 0 && Position.Y > from.PlanTop - .5f);)
        {
            aiRole.Move(fall);
            yield return null;
        }
        var isGoal = to.Spans(target.X) && MathF.Abs(target.Y - to.PlanTop) < error;
        var aim = isGoal ? target.X : Math.Clamp(to.PlanLeft + Rng.Range(.1f, .9f) * to.Width, Half.Low, Half.High);
        // Well inside the edges: the hero stops within the tolerance of its aim.
        var margin = MathF.Min(2 * error, to.Width / 2);
        aim = MathF.Min(MathF.Max(aim, to.PlanLeft + margin), to.PlanRight - margin);
        for (var giveUp = Now + LongestFlight; !IsGrounded && Now < giveUp;)
        {
            aiRole.Move(DirectionTo(aim));
            yield return null;
        }
    }

    IEnumerable<object?> MoveToTargetX(float x)
    {
        x = Math.Clamp(x, Half.Low, Half.High);
        var direction = DirectionTo(x);
        // Ends at the point or past it, so that a fast hero never swings to and fro.
        for (var giveUp = Now + LongestWalk; direction != 0 && DirectionTo(x) == direction;)
        {
            isMoveFailed |= Now > giveUp;
            aiRole.Move(direction);
            yield return null;
        }
    }

    int DirectionTo(float x) => MathF.Abs(x - Position.X) > error ? MathF.Sign(x - Position.X) : 0;

    bool StandsOn(FindWayPlanStruct plan) => plan.Spans(Position.X) && MathF.Abs(Position.Y - plan.PlanTop) <= FindWayPlanStruct.Tolerance;

    /// <summary>By position: the side's platforms are new objects after every change.</summary>
    bool IsPlanDestroy(FindWayPlanStruct plan) => !Array.Exists(Plans, other =>
        MathF.Abs(other.PlanTop - plan.PlanTop) <= error && MathF.Abs(other.PlanLeft - plan.PlanLeft) <= error && MathF.Abs(other.PlanRight - plan.PlanRight) <= error);
}
