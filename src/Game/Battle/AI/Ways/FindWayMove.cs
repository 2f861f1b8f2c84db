using System.Collections;
using System.Numerics;
using static Keepfall.Game.FindWayMove.OperatorType;

namespace Keepfall.Game;

/// <summary>Leads a unit along a path: to an edge, down or over to the next platform, and at last to the target.</summary>
public sealed class FindWayMove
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

    /// <summary>So near is there.</summary>
    const float Near = .3f;

    /// <summary>So far above or below a platform one isn't on it any more.</summary>
    const float Off = .5f;

    readonly NFColliderUnit unit;
    readonly FindWayPathStruct path;
    readonly Func<OperatorType, bool>? operatorTypeAction;
    readonly Func<FindWayPlanStruct, FindWayPlanStruct, bool>? movePageAction;
    readonly Vector2 target;
    readonly float moveSpeed, jumpMoveSpeed, jumpSpeed;
    readonly Action<bool>? result;
    bool over;

    FindWayMove(
        FindWayPathStruct path, NFColliderUnit unit, Vector2 target, float moveSpeed, float jumpMoveSpeed, float jumpSpeed,
        Action<bool>? result, Func<OperatorType, bool>? operatorTypeAction, Func<FindWayPlanStruct, FindWayPlanStruct, bool>? movePageAction)
    {
        (this.path, this.unit, this.target, this.result) = (path, unit, target, result);
        (this.moveSpeed, this.jumpMoveSpeed, this.jumpSpeed) = (moveSpeed, jumpMoveSpeed, jumpSpeed);
        (this.operatorTypeAction, this.movePageAction) = (operatorTypeAction, movePageAction);
    }

    /// <summary>Starts; what it gives cancels the move.</summary>
    /// <param name="result">Told once whether the unit arrived.</param>
    /// <param name="operatorTypeAction">Told of each thing the unit does. With true it takes over, and the move ends.</param>
    /// <param name="movePageAction">The same before each change of platform.</param>
    public static Action StartMoveFunc(
        FindWayPathStruct path, NFColliderUnit unit, Vector2 target, float moveSpeed, float jumpMoveSpeed, float jumpSpeed,
        Action<bool>? result, Func<OperatorType, bool>? operatorTypeAction, Func<FindWayPlanStruct, FindWayPlanStruct, bool>? movePageAction)
    {
        var move = new FindWayMove(path, unit, target, moveSpeed, jumpMoveSpeed, jumpSpeed, result, operatorTypeAction, movePageAction);
        var fight = NFFight.current!;
        var routine = fight.StartQelTask(move.Run());
        return () =>
        {
            if (move.over) return;
            fight.StopQelTask(routine);
            move.End(false);
        };
    }

    Vector2 Place => unit.Transform.Position.XY();

    IEnumerator Run()
    {
        for (var steps = Steps(); unit.Active && steps.MoveNext();) yield return null;
        if (!over) End(false);
    }

    /// <summary>Ends the move when the unit has arrived; without that it has lost its way.</summary>
    IEnumerator Steps()
    {
        for (var i = 0; i + 1 < path.findWayPlanStructs.Count; i++)
        {
            var (from, to) = (path.findWayPlanStructs[i], path.findWayPlanStructs[i + 1]);
            if (Place.X < from.PlanLeft || Place.X > from.PlanRight || MathF.Abs(Place.Y - from.PlanTop) > Off)
            {
                yield return null;
                yield break;
            }
            if (Ends(movePageAction?.Invoke(from, to))) yield break;
            var leap = Nearest(path.GetRelation(from, to)!);
            var towards = Place.X < leap.Left ? 1 : Place.X > leap.Right ? -1 : 0;
            if (towards != 0 && Tell(towards < 0 ? LeftMove : RightMove)) yield break;
            while (towards > 0 ? Place.X < leap.Left : towards < 0 && Place.X > leap.Right)
            {
                Walk(towards * moveSpeed);
                yield return null;
            }
            if (Tell(leap.Operation)) yield break;
            if (leap.Operation != Fall) unit.trans!.Jump(0, jumpSpeed * unit.trans.mass);
            while (leap.Direction < 0 ? Place.X > to.PlanRight : leap.Direction > 0 && Place.X < to.PlanLeft)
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

    /// <summary>From where a unit leaves a platform, which way it goes then and how: walking, where it can.</summary>
    Leap Nearest(FindWayRelationStruct relation)
    {
        var (from, to, reach) = (relation.FromPlan, relation.ToPlan, relation.Reach);
        var leaps = relation.CanPathWays.Select(way => way switch
        {
            PathWayType.MoveLeft => new Leap(float.NegativeInfinity, from.PlanLeft, -1, Fall),
            PathWayType.MoveRight => new(from.PlanRight, float.PositiveInfinity, 1, Fall),
            PathWayType.JumpLeft => new(MathF.Max(from.PlanLeft, to.PlanRight), MathF.Min(from.PlanRight, to.PlanRight + reach), -1, LeftJump),
            PathWayType.JumpRight => new(MathF.Max(from.PlanLeft, to.PlanLeft - reach), MathF.Min(from.PlanRight, to.PlanLeft), 1, RightJump),
            _ => new(MathF.Max(from.PlanLeft, to.PlanLeft), MathF.Min(from.PlanRight, to.PlanRight), 0, Jump),
        });
        return leaps.OrderBy(static leap => leap.Operation != Fall).ThenBy(leap => MathF.Max(leap.Left - Place.X, Place.X - leap.Right)).First();
    }

    void Walk(float speed) => unit.trans!.SetTargetSpeed(speed, 0);

    bool Tell(OperatorType operation) => Ends(operatorTypeAction?.Invoke(operation));

    bool Ends(bool? taken)
    {
        if (taken == true) End(true);
        return taken == true;
    }

    void End(bool arrived)
    {
        over = true;
        result?.Invoke(arrived);
    }

    readonly record struct Leap(float Left, float Right, int Direction, OperatorType Operation);
}
