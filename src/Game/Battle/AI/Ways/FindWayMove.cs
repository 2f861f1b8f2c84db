using System.Collections;
using System.Numerics;
using static Keepfall.Game.FindWayMove.OperatorType;

namespace Keepfall.Game;

/// <summary>Leads a unit along a path by its motion component: to an edge, down or over to the next platform, and at last to the target.</summary>
public sealed class FindWayMove(NFColliderUnit unit, float moveSpeed, float jumpMoveSpeed, float jumpSpeed)
{
    public enum OperatorType
    {
        Stop,
        LeftMove,
        RightMove,
        Fall,
        Jump,
        LeftJump,
        RightJump,
    }

    /// <summary>The unit has arrived within this distance of the target's x.</summary>
    const float Near = .3f;

    /// <summary>A unit this far above or below a platform has lost its path.</summary>
    const float Off = .5f;

    bool over;

    /// <summary>Called once, with whether the unit arrived.</summary>
    public Action<bool>? MoveResultAction { get; init; }

    /// <summary>Called for each operation that the unit begins. Returning true ends the move as a success.</summary>
    public Func<OperatorType, bool>? OperatorTypeAction { get; init; }

    /// <summary>Called before each change of platform. Returning true ends the move as a success.</summary>
    public Func<FindWayPlanStruct, FindWayPlanStruct, bool>? MovePageAction { get; init; }

    Vector2 Place => unit.Transform.Position.XY();

    /// <summary>Starts the move and returns an action that cancels it. A cancelled unit keeps its speed.</summary>
    /// <param name="path">Null walks to the target on the present level.</param>
    /// <param name="plans">The platforms of the unit's side.</param>
    public Action StartMove(FindWayPathStruct? path, FindWayPlanStruct[] plans, Vector2 target)
    {
        var routine = NFFight.current!.StartQelTask(Run(Steps(path, plans, target)));
        return () =>
        {
            if (over) return;
            routine?.Stop();
            End(false);
        };
    }

    /// <summary>Whether a unit that dropped now would land on a platform above its target.</summary>
    public static bool AboveTargetPlan(Vector2 at, FindWayPlanStruct target, FindWayPlanStruct[] plans)
    {
        foreach (var plan in plans)
            if (plan.PlanLeft < at.X && at.X < plan.PlanRight && plan.PlanTop < at.Y && plan.PlanTop > target.PlanTop) return true;
        return false;
    }

    IEnumerator Run(IEnumerator steps)
    {
        var life = unit.Life;
        while (life.Alive && unit.Active && steps.MoveNext()) yield return null;
        if (!over) End(false);
    }

    /// <summary>Ends the move when the unit has arrived; when it returns without that, the unit has lost its way.</summary>
    IEnumerator Steps(FindWayPathStruct? path, FindWayPlanStruct[] plans, Vector2 target)
    {
        foreach (var relation in path?.findWayRelationStructs ?? [])
        {
            var (from, to) = (relation.FromPlan, relation.ToPlan);
            if (!from.Spans(Place.X) || MathF.Abs(Place.Y - from.PlanTop) > Off)
            {
                yield return null;
                yield break;
            }
            if (Ends(MovePageAction?.Invoke(from, to))) yield break;
            var leap = Nearest(relation);
            var towards = Place.X < leap.Left ? 1 : Place.X > leap.Right ? -1 : 0;
            if (towards != 0 && Tell(towards < 0 ? LeftMove : RightMove)) yield break;
            while (towards > 0 ? Place.X < leap.Left : towards < 0 && Place.X > leap.Right)
            {
                Walk(towards * moveSpeed);
                yield return null;
            }
            if (Tell(leap.Operation)) yield break;
            if (leap.Operation != Fall) unit.trans!.Jump(0, jumpSpeed * unit.trans.mass);
            while (leap.Direction != 0 && ((leap.Direction < 0 ? Place.X > to.PlanRight : Place.X < to.PlanLeft) || AboveTargetPlan(Place, to, plans)))
            {
                Walk(leap.Direction * (leap.Operation == Fall ? moveSpeed : jumpMoveSpeed));
                yield return null;
            }
            Walk(0);
            while (!unit.trans!.IsGround()) yield return null;
            if (Tell(Stop)) yield break;
        }

        var last = MathF.Sign(target.X - Place.X);
        if (last != 0 && Tell(last < 0 ? LeftMove : RightMove)) yield break;
        while (MathF.Abs(target.X - Place.X) > Near)
        {
            Walk(MathF.Sign(target.X - Place.X) * moveSpeed);
            yield return null;
        }
        Walk(0);
        if (Tell(Stop)) yield break;
        yield return null;
        End(true);
    }

    /// <summary>The nearest way off a platform. Walking beats jumping; of equally near ones straight up beats sideways, and right beats left.</summary>
    Leap Nearest(FindWayRelationStruct relation)
    {
        var (from, to) = (relation.FromPlan, relation.ToPlan);
        var leaps = relation.CanPathWays.OrderDescending().Select(way => way switch
        {
            PathWayType.MoveLeft => new Leap(float.NegativeInfinity, from.PlanLeft, -1, Fall),
            PathWayType.MoveRight => new(from.PlanRight, float.PositiveInfinity, 1, Fall),
            PathWayType.JumpLeft => Between(to.PlanRight, to.PlanRight + relation.Reach, -1, LeftJump),
            PathWayType.JumpRight => Between(to.PlanLeft - relation.Reach, to.PlanLeft, 1, RightJump),
            _ => Between(to.PlanLeft, to.PlanRight, 0, Jump),
        });
        return leaps.MinBy(leap => (leap.Operation != Fall, MathF.Max(0, MathF.Max(leap.Left - Place.X, Place.X - leap.Right))));

        Leap Between(float left, float right, int direction, OperatorType operation) =>
            new(MathF.Max(from.PlanLeft, left), MathF.Min(from.PlanRight, right), direction, operation);
    }

    void Walk(float speed) => unit.trans!.SetTargetSpeed(speed, 0);

    bool Tell(OperatorType operation) => Ends(OperatorTypeAction?.Invoke(operation));

    bool Ends(bool? takenOver)
    {
        if (takenOver == true) End(true);
        return takenOver == true;
    }

    void End(bool arrived)
    {
        over = true;
        MoveResultAction?.Invoke(arrived);
    }

    /// <summary>The stretch to take off from, the direction in the air, and how the unit leaves.</summary>
    readonly record struct Leap(float Left, float Right, int Direction, OperatorType Operation);
}
