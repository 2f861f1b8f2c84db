using System.Numerics;
using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>From where, and how, the hero gets from one platform to another.</summary>
public sealed partial class NFAIMove
{
    /// <summary>How far beyond an edge a jump is meant to land.</summary>
    const float LandingDepth = .5f;

    /// <summary>A platform up to this far above the take-off would catch a jump.</summary>
    const float HeadRoom = 3.6f;

    float JumpSpeed => aiRole.jumpSpeed + AIPlans.JUMP_SPEED_MODIFY;

    float AirSpeed => aiRole.moveSpeed * GamePara.jumpSpeedX;

    /// <summary>A constant-speed jump grows in proportion to the jump speed.</summary>
    float MaxJumpHeight => JumpSpeed * 3.83f / 21;

    (float Low, float High) Half => Side > 0 ? (NEAR_ORIGIN_MIN, FARAWAY_OGIGIN_MAX) : (-FARAWAY_OGIGIN_MAX, -NEAR_ORIGIN_MIN);

    bool IsTooHigh(FindWayPlanStruct from, FindWayPlanStruct to) => to.PlanTop - from.PlanTop > MaxJumpHeight;

    bool CanAToB(FindWayPlanStruct from, FindWayPlanStruct to) => !IsTooHigh(from, to) && GetStartX(from, to) is var (_, fall) && (fall != 0 || !HasPlanStop(from, to));

    /// <summary>The take-off point, with the direction in which to walk off the edge or 0 for a jump. Null when there is no way.</summary>
    (float X, int Fall)? GetStartX(FindWayPlanStruct current, FindWayPlanStruct next)
    {
        var rise = next.PlanTop - current.PlanTop;
        if (rise < 0)
        {
            var drift = FindWayRelationStruct.GetFallMoveTime(rise, aiRole.trans!.Gravity) * AirSpeed;
            var (left, right) = (CostOver(current.PlanLeft, drift), CostOver(current.PlanRight, drift));
            if (left is not null || right is not null) return right is null || left <= right ? (current.PlanLeft, -1) : (current.PlanRight, 1);
            if (next.PlanLeft > current.PlanLeft && next.PlanRight < current.PlanRight) return null;
        }
        return GetXPosIfJump(current, next) is { } x ? (x, 0) : null;

        float? CostOver(float edge, float drift) =>
            edge >= Half.Low && edge <= Half.High && edge + drift >= next.PlanLeft && edge - drift <= next.PlanRight
                ? MathF.Abs(Position.X - edge) + MathF.Abs(next.PlanRect.Center.X - edge)
                : null;
    }

    /// <summary>The nearest point of the current platform from which a jump lands well on the next.</summary>
    float? GetXPosIfJump(FindWayPlanStruct current, FindWayPlanStruct next)
    {
        var reach = FindWayRelationStruct.GetJumpMoveTime(next.PlanTop - current.PlanTop, JumpSpeed, aiRole.trans!.Gravity) * AirSpeed - LandingDepth;
        var (low, high) = (MathF.Max(next.PlanLeft - reach, current.PlanLeft), MathF.Min(next.PlanRight + reach, current.PlanRight));
        if (low > high) return null;
        // The hero stops short of its take-off point, and steers less in the air than on foot: nearer is safer.
        var margin = MathF.Min(reach / 2, MathF.Max(0, high - low - error));
        return Position.X < next.PlanLeft ? MathF.Max(Position.X, low + margin) : Position.X > next.PlanRight ? MathF.Min(Position.X, high - margin) : Position.X;
    }

    /// <summary>Another platform would catch the jump.</summary>
    bool HasPlanStop(FindWayPlanStruct from, FindWayPlanStruct to) => Array.Exists(Plans, plan =>
        plan != to && plan.PlanTop >= to.PlanTop && plan.PlanTop <= from.PlanTop + HeadRoom
        && plan.PlanLeft <= to.PlanRight - LandingDepth && plan.PlanRight >= to.PlanLeft + LandingDepth
        && (plan != from || from.PlanLeft <= Half.Low || from.PlanRight >= Half.High));

    /// <summary>A platform on the way to one that is too high.</summary>
    FindWayPlanStruct? GetTempPlan(FindWayPlanStruct from, FindWayPlanStruct to)
    {
        return Plans.Where(plan => plan.PlanTop > from.PlanTop && plan.PlanTop < to.PlanTop && !IsTooHigh(from, plan)).MinBy(plan => Apart(plan, from) + Apart(plan, to));

        static float Apart(FindWayPlanStruct a, FindWayPlanStruct b) => Vector2.DistanceSquared(new(a.PlanRect.Center.X, a.PlanTop), new(b.PlanRect.Center.X, b.PlanTop));
    }
}
