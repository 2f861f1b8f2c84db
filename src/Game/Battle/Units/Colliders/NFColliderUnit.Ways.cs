using System.Numerics;

namespace Keepfall.Game;

/// <summary>Pathfinding over the platforms of the unit's side.</summary>
public abstract partial class NFColliderUnit
{
    /// <summary>Moves the unit to a position. Returns an action that cancels the move, or null when there is no path.</summary>
    /// <param name="FindWayResultHandle">Called once, with whether the unit arrived.</param>
    /// <param name="useSimplePath">Without effect: the path is always the one over the fewest platforms.</param>
    /// <param name="OperatorTypeAction">Called for each movement operation.</param>
    /// <param name="MovePageAction">Called on each change of platform.</param>
    public Action? FindWay(
        float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, Action<bool>? FindWayResultHandle = null, bool useSimplePath = true,
        Action<FindWayMove.OperatorType>? OperatorTypeAction = null, Action<FindWayPlanStruct, FindWayPlanStruct>? MovePageAction = null)
    {
        return FindWayFunc(jumpSpeed, moveSpeed, jumpMoveSpeed, targetPos, FindWayResultHandle, useSimplePath, Operation, Page);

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

    /// <summary>As <see cref="FindWay"/>, but a callback can end the move by returning true.</summary>
    public Action? FindWayFunc(
        float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, Action<bool>? FindWayResultHandle = null, bool useSimplePath = true,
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

    public bool CanFindWay(float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, bool useSimplePath = true) =>
        PathTo(targetPos, jumpSpeed, jumpMoveSpeed) is not null;

    /// <summary>Whether the path to the target includes a jump.</summary>
    public bool MustJumpToTarget(float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, bool useSimplePath = true) =>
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
