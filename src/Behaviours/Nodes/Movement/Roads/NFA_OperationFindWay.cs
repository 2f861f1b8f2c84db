using System.Numerics;

namespace Keepfall.Game;

/// <summary>Checks for a road across a side's platforms, walks a unit along one, or stops such a walk.</summary>
public sealed class NFA_OperationFindWay : NFActionParam
{
    /// <summary>The walk takes time and ends with the node; the others are done at once.</summary>
    public enum OperationType { 检查路径, 移动单位_行为会中断, 关闭移动携程 }

    /// <summary>How far above a position a platform's top may lie and still carry it.</summary>
    const float Tolerance = .3f;

    /// <summary>At this speed or less there is no road.</summary>
    const float MinSpeed = .1f;

    [NFParam] public OperationType operationType;

    /// <summary>The unit that walks; a check uses only its side.</summary>
    [NFReads<NFUnitInfo>] public string? unitName;
    [NFReads<Vector3>] public string? moveFromPos, moveToPos;
    [NFFormula] public string? jumpSpeed, gravity, speed;
    [NFParam] public bool useOtherTeam, ignoreDown;

    /// <summary>Clamps the target into the side's range of movement.</summary>
    [NFParam] public bool checkLimitBounds;

    /// <summary>The walk to stop.</summary>
    [NFReads<object>] public string? moveCoro;
    [NFWrites<bool>] public string? outCheckResult, outMoveResult;
    [NFWrites<object>] public string? outMoveCoro;

    float Pace => Required(speed) * tree.GetDefP("speedrate", 1f);

    bool TooSlow => Pace <= MinSpeed;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        if (operationType == OperationType.移动单位_行为会中断)
        {
            Walk();
            return;
        }
        if (operationType == OperationType.检查路径) Write(outCheckResult, HasRoad());
        else (Read<object>(moveCoro) as QelRoutine)?.Stop();
        MyStop();
    }

    bool HasRoad() => !TooSlow && SideOf(Read<NFUnitInfo>(unitName)?.team) is { } side && NFFindWay.CheckCanMoveToPos(
        Read<Vector3>(moveFromPos), Target(side), Tolerance, side, Required(jumpSpeed), Required(gravity), Pace, ignoreDown);

    void Walk()
    {
        var life = Life;
        Write(outMoveResult, false);
        var walk = !TooSlow && UnitAt(unitName) is NFColliderUnit walker && SideOf(walker.team) is { } side
            ? NFFindWay.MoveUnitToPos(
                walker.Transform.Position, Target(side), Tolerance, walker, Arrived, ignoreDown,
                Required(jumpSpeed), Required(gravity), Required(speed), useOtherTeam)
            : null;
        Write<object?>(outMoveCoro, walk);
        if (walk is null) Finish();
        else
        {
            walk.OnStop += _ => Finish();
            life.OnEnd(walk.Stop);
        }

        void Arrived(bool result)
        {
            if (life.Alive) Write(outMoveResult, result);
            Finish();
        }

        void Finish()
        {
            if (life.Alive) MyStop();
        }
    }

    NFTeam? SideOf(NFTeam? own) => useOtherTeam ? own?.other : own;

    Vector3 Target(NFTeam side)
    {
        var target = Read<Vector3>(moveToPos);
        return checkLimitBounds ? Vector2.Clamp(target.XY(), side.moveRange.Min, side.moveRange.Max).WithZ(target.Z) : target;
    }

    float Required(string? formula) => formula.IsNullOrEmpty() ? throw new QelException("jumpSpeed, gravity and speed are needed") : Evaluate(formula);
}
