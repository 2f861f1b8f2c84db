using System.Numerics;
using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>
/// The platforms as a computer-run hero sees them: which it can reach, and which to choose. They are worked out when first needed after a
/// change.
/// </summary>
public sealed partial class AIPlans : AIPart
{
    /// <summary>Added to a hero's jump speed when planning: a platform catches a hero who is a little below it.</summary>
    const float JUMP_SPEED_MODIFY = 1;

    /// <summary>The difference in height that makes a platform worth fleeing to.</summary>
    const float DodgeHeight = 1.5f;

    readonly List<FindWayPlanStruct> own = [], opposing = [];

    /// <summary>The sides' arrays from which the two lists were made; a side replaces its array with every change.</summary>
    FindWayPlanStruct[]? ownSource, opposingSource;

    /// <summary>Highest first.</summary>
    public List<FindWayPlanStruct> aiCanMovePlans => Current(aiRole, own, ref ownSource);

    /// <summary>Highest first.</summary>
    public List<FindWayPlanStruct> playerCanMovePlans => playerRole is null ? [] : Current(playerRole, opposing, ref opposingSource);

    /// <summary>The hero's default platform: the widest above the ground, which is the castle's floor unless that is built over.</summary>
    public FindWayPlanStruct? MainPlan => Raised.MaxBy(static plan => plan.Width) ?? HighestPlan;

    public FindWayPlanStruct? HighestPlan => aiCanMovePlans is [var highest, ..] ? highest : null;

    IEnumerable<FindWayPlanStruct> Raised => aiCanMovePlans.Where(plan => !IsGroundLevel(plan.PlanTop));

    /// <summary>In proportion to the jump speed; at speed 21 a jump was measured to rise 3.83 world units.</summary>
    public static float GetMaxJumpHeight(NFRole role) => (role.jumpSpeed + JUMP_SPEED_MODIFY) * 3.83f / 21;

    /// <summary>The take-off speed that lifts a thrown body as high as the hero jumps: path finding treats every jump as a throw.</summary>
    public static float JumpSpeedOf(NFRole role) => MathF.Sqrt(2 * role.trans!.Gravity * GetMaxJumpHeight(role));

    public static float AirSpeedOf(NFRole role) => role.moveSpeed * GamePara.jumpSpeedX;

    /// <summary>Refills a list with the platforms that a hero can reach, highest first.</summary>
    public static void UpdatePlans(NFRole role, List<FindWayPlanStruct> plans)
    {
        plans.Clear();
        var reachable = role.GetCanFindWayPlans(JumpSpeedOf(role), AirSpeedOf(role)) ?? [];
        plans.AddRange(reachable.OrderByDescending(static plan => plan.PlanTop));
    }

    /// <summary>Invalidates the reachable platforms, for example after the hero has fallen.</summary>
    public void ChangeAIPlans() => ownSource = null;

    public bool IsGroundLevel(float height) => height <= MathF.Max(GROUND_TOP, aiRole.team!.downBounds.Max.Y + DELTA);

    public bool IsBelongTo(FindWayPlanStruct plan) => aiCanMovePlans.Contains(plan);

    public bool IsOnlyGround() => aiCanMovePlans.Count < 2;

    public bool IsExistAnotherDodgePlan() => aiCanMovePlans is [var highest, _, _, ..] && MathF.Abs(highest.PlanTop - MainPlan!.PlanTop) >= DodgeHeight;

    public bool IsPlayerExistAnotherDodgePlan() =>
        playerCanMovePlans is [var highest, .., var lowestRaised, _] && highest.PlanTop - lowestRaised.PlanTop >= DodgeHeight;

    /// <summary>A platform to stroll to; the nearer its rear edge is to the back of the castle's floor, the likelier.</summary>
    public FindWayPlanStruct? GetRandomPlan()
    {
        Vector2 home = new(15 * Side, -2);
        return NFAITool.DrawWeighted([.. Raised], plan => Vector2.DistanceSquared(new(RearEdge(plan), plan.PlanTop), home) is > 0 and var far ? 1 / far : 1)
            ?? HighestPlan;
    }

    /// <summary>A point to stand on. On the castle's floor it isn't near the edge that faces the opponent.</summary>
    public Vector2 GetRandomPosOnPlan(FindWayPlanStruct plan)
    {
        var front = plan.PlanTop is > -2.1f and < -2 ? .4f * plan.Width : DELTA;
        var (left, right) = Side > 0 ? (front, DELTA) : (DELTA, front);
        return new(ModifyX(Rng.Range(plan.PlanLeft + left, plan.PlanRight - right)), plan.StandHeight);
    }

    /// <summary>The edge that faces away from the opponent.</summary>
    public float RearEdge(FindWayPlanStruct plan) => Side > 0 ? plan.PlanRight : plan.PlanLeft;

    /// <summary>Just inside the edge that is farther from the hero.</summary>
    public Vector2 FarEnd(FindWayPlanStruct plan) =>
        new(ModifyX(Position.X > plan.PlanRect.Center.X ? plan.PlanLeft + DELTA : plan.PlanRight - DELTA), plan.PlanTop);

    /// <summary>Keeps an x inside the stretch in which the hero stands.</summary>
    public float ModifyX(float x) => InField(Side * Math.Clamp(Side * x, NEAR_ORIGIN_MIN, FARAWAY_OGIGIN_MAX));

    /// <summary>The highest reachable platform under the hero.</summary>
    public FindWayPlanStruct? GetCurrentStandPlan() => FindWayPlanStruct.Under(Position, aiCanMovePlans);

    /// <summary>The platform above the ground that is farthest above or below the hero.</summary>
    public FindWayPlanStruct? GetMaxDeltaYPlan() => aiCanMovePlans is [var only] ? only : GetFarthestPlanByY(Position.Y, Raised);

    /// <summary>A platform that neither of two level beams from the opposing side would hit.</summary>
    /// <param name="farthest">The one farthest from the beams, instead of any.</param>
    public FindWayPlanStruct? GetNoRayPlan(Vector2 up, Vector2 down, bool farthest)
    {
        var safe = Raised.Where(plan => !IsHit(plan, up) && !IsHit(plan, down));
        return farthest ? GetFarthestPlanByY((up.Y + down.Y) / 2, safe) : NFAITool.DrawAny(safe);

        bool IsHit(FindWayPlanStruct plan, Vector2 from) =>
            NFAITool.IsRayInRect(from, new(Side, 0), new(plan.PlanLeft, plan.PlanTop, plan.Width, HERO_COLLIDER_HEIGHT));
    }

    /// <summary>The platform with the edge farthest from the hero, among those that its own doesn't cover.</summary>
    public FindWayPlanStruct? GetPlanXFarAwayFromAIRole()
    {
        var current = GetCurrentStandPlan();
        return Raised.Where(plan => current is null || plan.PlanTop >= current.PlanTop || IsNoIntersection(current, plan))
            .MaxBy(plan => MathF.Max(MathF.Abs(plan.PlanLeft - Position.X), MathF.Abs(plan.PlanRight - Position.X))) ?? current;
    }

    /// <summary>A point under the opposing hero's highest platform. Only while <see cref="IsPlayerExistAnotherDodgePlan"/>.</summary>
    public Vector2 GetSpearPos()
    {
        var highest = playerCanMovePlans[0];
        return new(highest.PlanLeft + highest.Width * Rng.Range(.3f, .7f), highest.PlanDown - Rng.Range(0f, 2));
    }

    protected override void Begin() => ownSource = opposingSource = null;

    static List<FindWayPlanStruct> Current(NFRole role, List<FindWayPlanStruct> plans, ref FindWayPlanStruct[]? source)
    {
        if (source == role.team?.FindWayPlanStructs && plans.Count > 0) return plans;
        source = role.team?.FindWayPlanStructs;
        UpdatePlans(role, plans);
        return plans;
    }

    static FindWayPlanStruct? GetFarthestPlanByY(float y, IEnumerable<FindWayPlanStruct> plans) => plans.MaxBy(plan => MathF.Abs(plan.PlanTop - y));

    /// <summary>The other lies wholly to one side, or sticks out on both.</summary>
    static bool IsNoIntersection(FindWayPlanStruct current, FindWayPlanStruct other) =>
        other.PlanRight < current.PlanLeft || other.PlanLeft > current.PlanRight || other.PlanLeft < current.PlanLeft && other.PlanRight > current.PlanRight;
}
