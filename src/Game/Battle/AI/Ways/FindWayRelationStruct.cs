namespace Keepfall.Game;

/// <summary>The ways from one platform to another for a unit that jumps so high and so far.</summary>
public sealed class FindWayRelationStruct
{
    /// <summary>The part of its reach that a unit is trusted with.</summary>
    const float _Rate = .8f;

    FindWayRelationStruct(FindWayPlanStruct from, FindWayPlanStruct to, float jumpSpeed, float jumpMoveSpeed, float gSpeed, Area? limitBounds)
    {
        (FromPlan, ToPlan) = (from, to);
        var drop = from.PlanTop - to.PlanTop;
        var peak = jumpSpeed * jumpSpeed / (2 * gSpeed);
        if (peak + drop < 0) return;
        Reach = (jumpSpeed / gSpeed + MathF.Sqrt(2 * (peak + drop) / gSpeed)) * jumpMoveSpeed * _Rate;
        var (gapLeft, gapRight) = (from.PlanLeft - to.PlanRight, to.PlanLeft - from.PlanRight);
        var (beyondLeft, beyondRight) = (to.PlanLeft < from.PlanLeft, to.PlanRight > from.PlanRight);
        if (drop > 0)
        {
            var fall = MathF.Sqrt(2 * drop / gSpeed) * jumpMoveSpeed * _Rate;
            if (beyondLeft && !(limitBounds?.X >= from.PlanLeft)) Add(gapLeft, fall, PathWayType.MoveLeft, PathWayType.JumpLeft);
            if (beyondRight && !(limitBounds?.Max.X <= from.PlanRight)) Add(gapRight, fall, PathWayType.MoveRight, PathWayType.JumpRight);
            return;
        }
        if (to.PlanRight < from.PlanRight && Reach > gapLeft) CanPathWays.Add(PathWayType.JumpLeft);
        if (to.PlanLeft > from.PlanLeft && Reach > gapRight) CanPathWays.Add(PathWayType.JumpRight);
        var middle = (to.PlanLeft + to.PlanRight) / 2;
        if (middle > from.PlanLeft && middle < from.PlanRight) CanPathWays.Add(PathWayType.Jump);

        void Add(float gap, float fall, PathWayType walk, PathWayType jump)
        {
            if (gap < 0 || fall > gap) CanPathWays.Add(walk);
            else if (Reach > gap) CanPathWays.Add(jump);
        }
    }

    public FindWayPlanStruct FromPlan { get; }

    public FindWayPlanStruct ToPlan { get; }

    public List<PathWayType> CanPathWays { get; } = [];

    /// <summary>How far a jump carries over there.</summary>
    public float Reach { get; }

    /// <summary>All pairs that a unit can pass.</summary>
    /// <param name="limitBounds">Where the side's units can be; nobody walks over an edge out of it.</param>
    public static List<FindWayRelationStruct> GetFindWayRelationStructs(float jumpSpeed, float jumpMoveSpeed, float gSpeed, IReadOnlyList<FindWayPlanStruct> plans, Area? limitBounds) =>
        [.. from start in plans from to in plans where start != to
            let relation = new FindWayRelationStruct(start, to, jumpSpeed, jumpMoveSpeed, gSpeed, limitBounds)
            where relation.CanPathWays.Count > 0 select relation];
}
