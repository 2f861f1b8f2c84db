using System.Numerics;

namespace Keepfall.Game;

/// <summary>How a unit finds its way over the platforms of its side.</summary>
public abstract partial class NFColliderUnit
{
    const int MostChanges = 4;

    /// <summary>Leads the unit to a place. What it gives cancels the move; null when there is no way.</summary>
    /// <param name="FindWayResultHandle">Told once whether it arrived.</param>
    /// <param name="OperatorTypeAction">Told of everything it does on the way.</param>
    /// <param name="MovePageAction">Told of every change of platform.</param>
    public Action? FindWay(
        float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, Action<bool>? FindWayResultHandle = null, bool useSimplePath = false,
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

    /// <summary>The same for those who may take over: with true from a callback the move ends.</summary>
    public Action? FindWayFunc(
        float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, Action<bool>? FindWayResultHandle = null, bool useSimplePath = false,
        Func<FindWayMove.OperatorType, bool>? OperatorTypeAction = null, Func<FindWayPlanStruct, FindWayPlanStruct, bool>? MovePageAction = null) =>
        PathTo(targetPos, jumpSpeed, jumpMoveSpeed, useSimplePath) is { } path
            ? FindWayMove.StartMoveFunc(path, this, targetPos, moveSpeed, jumpMoveSpeed, jumpSpeed, FindWayResultHandle, OperatorTypeAction, MovePageAction)
            : null;

    public bool CanFindWay(float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, bool useSimplePath = false) =>
        PathTo(targetPos, jumpSpeed, jumpMoveSpeed, useSimplePath) is not null;

    /// <summary>Whether it can't just walk there.</summary>
    public bool MustJumpToTarget(float jumpSpeed, float moveSpeed, float jumpMoveSpeed, Vector2 targetPos, bool useSimplePath = false)
    {
        if (PathTo(targetPos, jumpSpeed, jumpMoveSpeed, useSimplePath) is not { findWayPlanStructs: var plans } path) return false;
        return plans.Zip(plans.Skip(1)).Any(step => path.GetRelation(step.First, step.Second)!.CanPathWays.Exists(static way => way >= PathWayType.JumpLeft));
    }

    /// <summary>The platforms that it can reach from where it is; null when it has none or never moves.</summary>
    public List<FindWayPlanStruct>? GetCanFindWayPlans(float jumpSpeed, float jumpMoveSpeed) =>
        Paths(jumpSpeed, jumpMoveSpeed) is { } paths ? [.. FindWayPathStruct.SearchCanMovePlan(Transform.Position.XY(), paths, team!.FindWayPlanStructs!) ?? []] : null;

    FindWayPathStruct? PathTo(Vector2 target, float jumpSpeed, float jumpMoveSpeed, bool onlyShortest)
    {
        if (Paths(jumpSpeed, jumpMoveSpeed) is not { } paths) return null;
        if (onlyShortest) paths = FindWayPathStruct.GetSimpleFindWayPathStructs(paths);
        return FindWayPathStruct.SearchPath(Transform.Position.XY(), target, paths, team!.FindWayPlanStructs!);
    }

    List<FindWayPathStruct>? Paths(float jumpSpeed, float jumpMoveSpeed)
    {
        if (trans is null || team is not { FindWayPlanStructs: { } plans }) return null;
        var relations = FindWayRelationStruct.GetFindWayRelationStructs(jumpSpeed, jumpMoveSpeed, trans.Gravity, plans, team.moveRange is { Width: > 0 } range ? range : null);
        return FindWayPathStruct.GetFindWayPathStructs(relations, plans, MostChanges);
    }
}
