using System.Numerics;
using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>Standing slots, the boxes that a hero would fill on its platforms, and how much incoming projectiles threaten each.</summary>
public sealed partial class AIPlans
{
    const float SlotHeight = 3.75f;

    /// <summary>Threats that differ by no more count as equal.</summary>
    const float MenaceTolerance = 5;

    readonly List<Flight> flights = [];
    List<FindWayPlanStruct> slots = [];
    FindWayPlanStruct? slotsSource;

    /// <summary>Lowest first, then from the back to the front.</summary>
    public List<FindWayPlanStruct> detailPlans
    {
        get
        {
            // A change replaces all platform objects, so comparing one of them is enough.
            if (slotsSource == HighestPlan) return slots;
            slotsSource = HighestPlan;
            return slots =
                [.. aiCanMovePlans.SelectMany(SlotsOn).OrderBy(static slot => MathF.Round(slot.PlanDown / DELTA)).ThenBy(slot => -Side * slot.PlanLeft)];
        }
    }

    /// <summary>One on a narrow platform, three or five on wider ones.</summary>
    public static IEnumerable<FindWayPlanStruct> SlotsOn(FindWayPlanStruct plan)
    {
        float[] shares = plan.Width switch { <= 3.5f => [.5f], <= 5.5f => [0, .5f, 1], _ => [0, .5f, 1, .25f, .75f] };
        return shares.Select(share =>
            new FindWayPlanStruct(new(plan.PlanLeft + share * (plan.Width - HERO_COLLIDER_WIDTH), plan.PlanTop, HERO_COLLIDER_WIDTH, SlotHeight),
                isSlot: true));
    }

    /// <summary>Records a projectile's flight. It threatens the slots that it crosses until it is gone or off the screen.</summary>
    /// <param name="assistType">1 and 5 fly straight, 2 is thrown, 8 and 9 fly a curve; other kinds aren't followed.</param>
    public void CalculateArrowsMenace(NFArrow arrow, int assistType, float attack)
    {
        var (at, target) = (arrow.Transform.Position.XY(), arrow.targetPos.XY());
        var curve = assistType switch
        {
            2 when arrow.trans is { } motion => AIParabola.GetEquationBySpeedAndGravity(motion.speed, motion.useGravity ? motion.Gravity : 0, at),
            8 or 9 => AIParabola.GetEquationByThreePoints(at, target, arrow.originalPos.XY()),
            _ => null,
        };
        if (curve is not null || assistType is 1 or 5) flights.Add(new(arrow.GetInfo()!, attack, at, target - at, curve));
    }

    /// <summary>Forgets all flights.</summary>
    public void Clear() => flights.Clear();

    /// <summary>The safest slots.</summary>
    public List<FindWayPlanStruct> GetMinMenacePlans()
    {
        flights.RemoveAll(static flight => NFUnitInfoTools.CheckNoneOrDes(flight.Arrow));
        var menaces = detailPlans.ConvertAll(GetPlanMenace);
        var least = menaces.DefaultIfEmpty().Min();
        return [.. detailPlans.Where((_, index) => menaces[index] <= least + MenaceTolerance)];
    }

    /// <summary>A slot that the hero gets to without crossing every curve; else the nearest.</summary>
    public FindWayPlanStruct? GetNotRayPlan(List<FindWayPlanStruct> candidates)
    {
        var heart = HeartOf(aiRole);
        return NFAITool.DrawAny(candidates.Where(slot => flights.Exists(flight => flight.Curve is { } curve && !Crosses(slot, curve))))
            ?? candidates.MinBy(slot => Vector2.DistanceSquared(heart, slot.PlanRect.Center));

        bool Crosses(FindWayPlanStruct slot, DisplacementEquation curve) => AIParabola.IsParabolaIntersectWithLine(heart, slot.PlanRect.Center, curve);
    }

    /// <summary>The damage that the slot is threatened with. Standing on the ground counts as a threat too, a smaller one behind the castle.</summary>
    float GetPlanMenace(FindWayPlanStruct slot)
    {
        float menace = !IsGroundLevel(slot.PlanDown)
            ? 0
            : (Side * slot.PlanRect.Center.X) switch { > 14.3f and < 14.5f => 100, > 16.5f and < 16.7f => 300, _ => 600 };
        foreach (var flight in flights)
            if (flight.Crosses(slot.PlanRect) && AITarget.IsInScreen(flight.Arrow.position.XY())) menace += flight.Attack;
        return menace;
    }

    /// <param name="Curve">Null for a straight flight.</param>
    sealed record Flight(NFUnitInfo Arrow, float Attack, Vector2 From, Vector2 Direction, DisplacementEquation? Curve)
    {
        public bool Crosses(Area box) => Curve is { } curve ? AIParabola.IsParabolaIntersectWithRect(box, curve) : NFAITool.IsRayInRect(From, Direction, box);
    }
}
