using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Takes a hero to a point across platforms, with the orders that a player gives: left, right, stop and jump. It plans anew after every
/// landing, so a push, a missed jump or a part that breaks under way only costs time. One move runs at a time.
/// </summary>
public sealed class NFAIMove : AIPart
{
    /// <summary>The hero stops within this distance of a point.</summary>
    const float error = .2f;

    /// <summary>How far inside the edges of a free stretch the hero means to land.</summary>
    const float LandingDepth = 2 * error;

    /// <summary>Changes of platform after which a move has failed.</summary>
    const int MostLegs = 8;

    /// <summary>Seconds after which the hero gives up: it is held, or something bars the way.</summary>
    const float LongestWalk = 6, LongestTakeOff = 1, LongestFlight = 4;

    QelRoutine? move;
    Action<bool>? onEnd;

    public bool IsMoving => onEnd is not null;

    /// <summary>Cancels a running move, and starts one if there is a path.</summary>
    /// <param name="result">Called once with whether the hero arrived; at once when there is no path.</param>
    public void MoveToDestination(Vector2 target, Action<bool> result)
    {
        Cancel();
        target.X = InField(target.X);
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

    public FindWayPathStruct? GetPlansToDestination(Vector2 target) => aiRole.PathTo(target, AIPlans.JumpSpeedOf(aiRole), AIPlans.AirSpeedOf(aiRole));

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
        yield return null;
        foreach (var step in Pause(LongestFlight, () => IsGrounded)) yield return step;
        var arrived = false;
        for (var leg = 0; leg <= MostLegs && !arrived && GetPlansToDestination(target) is { } path; leg++)
        {
            var steps = path.findWayRelationStructs is [var next, ..] ? MoveAToB(next) : MoveToTargetX(target.X);
            foreach (var step in steps) yield return step;
            if (IsHeld) break;
            arrived = MathF.Abs(Position.X - target.X) <= LandingDepth
                && FindWayPlanStruct.Under(Position, path.findWayPlanStructs) == path.findWayPlanStructs[^1]
                && MathF.Abs(Position.Y - path.findWayPlanStructs[^1].PlanTop) <= FindWayPlanStruct.Tolerance;
        }
        EndMove(arrived);
    }

    IEnumerable<object?> MoveAToB(FindWayRelationStruct relation)
    {
        var from = relation.FromPlan;
        var (takeOff, fall, landing) = GetStartX(relation);
        foreach (var step in MoveToTargetX(takeOff)) yield return step;
        if (fall == 0) aiRole.Jump();
        // A falling hero steers only once it is too low for its own platform to catch it again.
        foreach (var step in Pause(LongestTakeOff, () => fall == 0 ? !IsGrounded : Position.Y < from.PlanTop - FindWayPlanStruct.Tolerance))
        {
            aiRole.Move(fall);
            yield return step;
        }
        foreach (var step in Pause(LongestFlight, () => IsGrounded))
        {
            aiRole.Move(DirectionTo(landing));
            yield return step;
        }
    }

    /// <summary>Ends at the point or just past it, so that a fast hero never swings to and fro.</summary>
    IEnumerable<object?> MoveToTargetX(float x)
    {
        x = InField(x);
        var direction = DirectionTo(x);
        foreach (var step in Pause(LongestWalk, () => direction == 0 || DirectionTo(x) != direction || !IsGrounded))
        {
            aiRole.Move(direction);
            yield return step;
        }
        foreach (var step in Pause(LongestFlight, () => IsGrounded)) yield return step;
    }

    int DirectionTo(float x) => MathF.Abs(x - Position.X) > error ? MathF.Sign(x - Position.X) : 0;

    /// <summary>Where to take off, the direction in which to walk off the edge or 0 for a jump, and where to land. Walking beats jumping.</summary>
    (float TakeOff, int Fall, float Landing) GetStartX(FindWayRelationStruct relation)
    {
        var from = relation.FromPlan;
        var (left, right) = (relation.CanPathWays.Contains(PathWayType.MoveLeft), relation.CanPathWays.Contains(PathWayType.MoveRight));
        if (left || right)
        {
            var (edge, fall) = left && (!right || Position.X < from.PlanRect.Center.X) ? (from.PlanLeft, -1) : (from.PlanRight, 1);
            return (edge, fall, GetLandingX(relation.ToPlan, from.PlanTop, x => MathF.Abs(x - edge - fall * LandingDepth)));
        }
        // A short jump matters more than a short walk.
        var peak = from.PlanTop + AIPlans.GetMaxJumpHeight(aiRole);
        var landing = GetLandingX(relation.ToPlan, peak, x => 10 * MathF.Abs(x - OnFrom(x)) + MathF.Abs(x - Position.X));
        var slack = relation.Reach / 3;
        return (OnFrom(Math.Clamp(Position.X, landing - slack, landing + slack)), 0, landing);

        float OnFrom(float x) => Math.Clamp(x, from.PlanLeft, from.PlanRight);
    }

    /// <summary>The cheapest point of a platform at which no other one, up to the height that the hero comes from, would catch it first.</summary>
    float GetLandingX(FindWayPlanStruct to, float peak, Func<float, float> cost)
    {
        var covers = Array.FindAll(aiRole.team!.FindWayPlanStructs!, plan => plan.PlanTop > to.PlanTop && plan.PlanTop <= peak);
        var points = Enumerable.Range(0, (int)(to.Width / error) + 1).Select(index => to.PlanLeft + index * error).Where(IsFree);
        return points.DefaultIfEmpty(to.PlanRect.Center.X).MinBy(cost);

        bool IsFree(float x) =>
            to.Spans(x - LandingDepth) && to.Spans(x + LandingDepth)
                && !Array.Exists(covers, cover => x > cover.PlanLeft - LandingDepth && x < cover.PlanRight + LandingDepth);
    }
}
