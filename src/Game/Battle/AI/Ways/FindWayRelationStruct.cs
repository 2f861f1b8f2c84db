using static Keepfall.Game.PathWayType;

namespace Keepfall.Game;

/// <summary>The ways in which a unit can get from one platform to another.</summary>
public sealed class FindWayRelationStruct
{
    /// <summary>Safety factor on a unit's jump reach.</summary>
    const float _Rate = .8f;

    FindWayRelationStruct(FindWayPlanStruct from, FindWayPlanStruct to, float reach, List<PathWayType> ways)
    {
        (FromPlan, ToPlan) = (from, to);
        Reach = reach;
        CanPathWays = ways;
    }

    public FindWayPlanStruct FromPlan { get; }

    public FindWayPlanStruct ToPlan { get; }

    /// <summary>In the order of the enum; never empty.</summary>
    public List<PathWayType> CanPathWays { get; }

    /// <summary>How far a jump carries sideways before it lands there.</summary>
    public float Reach { get; }

    /// <summary>Seconds until a falling unit lands.</summary>
    /// <param name="rise">How much higher the landing is than the start; for 0 and above the result is -1.</param>
    public static float GetFallMoveTime(float rise, float gravity) => rise < 0 ? MathF.Sqrt(-2 * rise / gravity) : -1;

    /// <summary>Seconds from take-off to landing; -1 when the jump is too low.</summary>
    /// <param name="rise">How much higher the landing is than the start.</param>
    public static float GetJumpMoveTime(float rise, float jumpSpeed, float gravity) =>
        GetJumpMaxY(jumpSpeed, gravity) - rise is >= 0 and var drop ? jumpSpeed / gravity + MathF.Sqrt(2 * drop / gravity) : -1;

    public static float GetJumpMaxY(float jumpSpeed, float gravity) => jumpSpeed * jumpSpeed / (2 * gravity);

    /// <summary>Null when there is no way, or the other platforms leave no room to land.</summary>
    public static FindWayRelationStruct? Between(FindWayPlanStruct from, FindWayPlanStruct to, Mobility unit, ReadOnlySpan<FindWayPlanStruct> plans)
    {
        var rise = to.PlanTop - from.PlanTop;
        var reach = GetJumpMoveTime(rise, unit.JumpSpeed, unit.Gravity) * unit.JumpMoveSpeed * _Rate;
        if (from == to || rise > GetJumpMaxY(unit.JumpSpeed, unit.Gravity)) return null;
        var (gapLeft, gapRight) = (from.PlanLeft - to.PlanRight, to.PlanLeft - from.PlanRight);
        Span<bool> has = stackalloc bool[(int)Jump + 1];
        if (rise < 0)
        {
            var fall = GetFallMoveTime(rise, unit.Gravity) * unit.JumpMoveSpeed * _Rate;
            if (to.PlanLeft < from.PlanLeft && !(unit.LimitBounds?.X >= from.PlanLeft)) has[(int)(fall > gapLeft ? MoveLeft : JumpLeft)] = reach > gapLeft;
            if (to.PlanRight > from.PlanRight && !(unit.LimitBounds?.Max.X <= from.PlanRight))
                has[(int)(fall > gapRight ? MoveRight : JumpRight)] = reach > gapRight;
        }
        else
        {
            has[(int)JumpLeft] = to.PlanRight < from.PlanRight && reach > gapLeft;
            has[(int)JumpRight] = to.PlanLeft > from.PlanLeft && reach > gapRight;
            has[(int)Jump] = to.PlanRect.Center.X > from.PlanLeft && to.PlanRect.Center.X < from.PlanRight;
        }
        List<PathWayType>? ways = null;
        for (var way = MoveLeft; way <= Jump; way++)
            if (has[(int)way] && Screening(way, from, to, reach, unit, plans)) (ways ??= []).Add(way);
        return ways is null ? null : new(from, to, reach, ways);
    }

    /// <summary>Whether some of the stretch where a way comes down isn't covered by a platform between the target and the way's highest point.</summary>
    static bool Screening(PathWayType way, FindWayPlanStruct from, FindWayPlanStruct to, float reach, Mobility unit, ReadOnlySpan<FindWayPlanStruct> plans)
    {
        var peak = from.PlanTop + (way is MoveLeft or MoveRight ? 0 : GetJumpMaxY(unit.JumpSpeed, unit.Gravity));
        var rising = unit.JumpSpeed / unit.Gravity * unit.JumpMoveSpeed;
        var falling = MathF.Max(0, GetFallMoveTime(to.PlanTop - peak, unit.Gravity)) * unit.JumpMoveSpeed;
        var (left, right) = way switch
        {
            MoveLeft => (from.PlanLeft - falling, from.PlanLeft),
            MoveRight => (from.PlanRight, from.PlanRight + falling),
            JumpLeft => (MathF.Min(from.PlanRight, to.PlanRight + reach) - rising - falling, from.PlanLeft),
            JumpRight => (from.PlanRight, MathF.Max(from.PlanLeft, to.PlanLeft - reach) + rising + falling),
            _ => (to.PlanLeft, to.PlanRight),
        };
        (left, right) = (MathF.Max(left, to.PlanLeft), MathF.Min(right, to.PlanRight));
        // A side jump to a platform above its own comes down over its own: the stretch is then empty, and all of the target counts.
        if (left >= right) (left, right) = (to.PlanLeft, to.PlanRight);
        var isCovered = true;
        while (isCovered && left < right - FindWayPlanStruct.Seam)
        {
            isCovered = false;
            foreach (var cover in plans)
            {
                if (cover.PlanTop < to.PlanTop || cover.PlanTop > peak || cover == to || cover == from) continue;
                if (cover.PlanLeft > left + FindWayPlanStruct.Seam || cover.PlanRight <= left) continue;
                left = cover.PlanRight;
                isCovered = true;
            }
        }
        return left < right - FindWayPlanStruct.Seam;
    }
}
