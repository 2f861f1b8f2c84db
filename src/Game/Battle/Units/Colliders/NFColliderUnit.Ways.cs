using System.Numerics;

namespace Keepfall.Game;

/// <summary>How a unit finds its way over the platforms of its side.</summary>
public abstract partial class NFColliderUnit
{
    /// <summary>Leads the unit to a place. What it gives cancels the move; null when there is no way.</summary>
    /// <param name="FindWayResultHandle">Told once whether it arrived.</param>
    /// <param name="OperatorTypeAction">Told of everything it does on the way.</param>
    /// <param name="MovePageAction">Told of every change of platform.</param>
    public Action? FindWay(
        float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, Action<bool>? FindWayResultHandle = null,
        Action<FindWayMove.OperatorType>? OperatorTypeAction = null, Action<FindWayPlanStruct, FindWayPlanStruct>? MovePageAction = null)
    {
        return FindWayFunc(jumpSpeed, moveSpeed, jumpMoveSpeed, targetPos, FindWayResultHandle, Operation, Page);

        bool Operation(FindWayMove.OperatorType operation)
        {
            OperatorTypeAction?.Invoke(operation);
            return false;
        }

        bool Page(FindWayPlanStruct from, FindWayPlanStruct to)
        {
            MovePageAction?.Invoke(from, to);
            return false;
        }
    }

    /// <summary>The same for those who may take over: with true from a callback the move ends.</summary>
    public Action? FindWayFunc(
        float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, Action<bool>? FindWayResultHandle = null,
        Func<FindWayMove.OperatorType, bool>? OperatorTypeAction = null, Func<FindWayPlanStruct, FindWayPlanStruct, bool>? MovePageAction = null)
    {
        if (PathTo(targetPos, jumpSpeed, jumpMoveSpeed) is not { } path) return null;
        var move = new FindWayMove(this, moveSpeed, jumpMoveSpeed, jumpSpeed)
        {
            MoveResultAction = FindWayResultHandle,
            OperatorTypeAction = OperatorTypeAction,
            MovePageAction = MovePageAction,
        };
        return move.StartMove(path, team!.FindWayPlanStructs!, targetPos);
    }

    public bool CanFindWay(float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos) => PathTo(targetPos, jumpSpeed, jumpMoveSpeed) is not null;

    /// <summary>Whether it can't just walk there.</summary>
    public bool MustJumpToTarget(float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos) =>
        PathTo(targetPos, jumpSpeed, jumpMoveSpeed)?.findWayRelationStructs.Any(static step => step.CanPathWays[^1] >= PathWayType.JumpLeft) == true;

    /// <summary>The platforms that it can reach from where it is; null when its side has none or it never moves.</summary>
    public List<FindWayPlanStruct>? GetCanFindWayPlans(float jumpSpeed, float jumpMoveSpeed) =>
        trans is not null && team?.FindWayPlanStructs is { } plans
            ? FindWayPathStruct.SearchCanMovePlan(Transform.Position.XY(), plans, MobilityAt(jumpSpeed, jumpMoveSpeed))
            : null;

    /// <summary>The path with the fewest changes of platform; null when there is none.</summary>
    public FindWayPathStruct? PathTo(Vector2 target, float jumpSpeed, float jumpMoveSpeed) =>
        trans is not null && team?.FindWayPlanStructs is { } plans
            ? FindWayPathStruct.SearchPath(Transform.Position.XY(), target, plans, MobilityAt(jumpSpeed, jumpMoveSpeed))
            : null;

    Mobility MobilityAt(float jumpSpeed, float jumpMoveSpeed) =>
        new(jumpSpeed, jumpMoveSpeed, trans!.Gravity, team!.moveRange is { Width: > 0 } range ? range : null);
}
