using System.Numerics;

namespace Keepfall.Game;

/// <summary>Flies a unit in a fixed or homing direction for a time.</summary>
public sealed class NFA_LineMove : NFTimedAction
{
    /// <summary>The unit's own right or the world's, their opposites, or toward a target.</summary>
    public enum MoveDic { Own_Right, World_Right, ROwn_Right, RWorld_Right, Custom }

    /// <summary>A homing unit that may not turn back gives up a target that is less than this far ahead.</summary>
    const float MinLead = .5f;

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? opUnit;
    [NFParam] public MoveDic moveDic;

    /// <summary>Defaults to the property "speedrate"; with <see cref="checkSpeedChange"/> to "speed" from the first step on.</summary>
    [NFFormula] public string? speed;

    /// <summary>Reads the speed again in every step.</summary>
    [NFParam] public bool checkSpeedChange;

    /// <summary>Seconds.</summary>
    [NFFormula] public string? flyTime;

    /// <summary>While true, the unit and its flight time stand still.</summary>
    [NFReads<bool>] public string? stop;

    /// <summary>While true, that component of the speed is zero.</summary>
    [NFReads<bool>] public string? stopX, stopY;

    /// <summary>The homing target: this unit, else the position, else the first opposing hero.</summary>
    [NFReads<NFUnitInfo>] public string? customUnit;
    [NFReads<Vector3>] public string? customPos;

    /// <summary>Homing may lead back toward its own side.</summary>
    [NFParam] public bool canHuiTou;

    /// <summary>Seconds for which it first flies toward the opposing side.</summary>
    [NFFormula] public string? delayTime;

    Held<NFUnit> moved;
    NFUnitInfo? target;
    Vector3? targetPos;
    Vector3 direction, lastTarget;
    float timeLeft, delayLeft, pace;

    protected override void Begin()
    {
        if (UnitAtOrOwn(opUnit) is not { trans: not null } flyer) return;
        if (flyTime.IsNullOrEmpty()) Log.Error("直线飞行时间为0，采集器未赋值");
        timeLeft = Evaluate(flyTime);
        if (!(timeLeft > 0))
        {
            MyStop();
            return;
        }
        pace = Evaluate(speed.IsNullOrEmpty() ? "speedrate" : speed);
        delayLeft = Evaluate(delayTime);
        target = Read<NFUnitInfo>(customUnit);
        targetPos = customPos.IsNullOrEmpty() ? null : Read<Vector3>(customPos);
        lastTarget = default;
        direction = moveDic switch
        {
            MoveDic.Own_Right => flyer.Transform.Right,
            MoveDic.World_Right => Vector3.UnitX,
            MoveDic.ROwn_Right => -flyer.Transform.Right,
            MoveDic.RWorld_Right => -Vector3.UnitX,
            _ => default,
        };
        moved = flyer.Hold();
        StartTicking(flyer);
    }

    protected override void Tick()
    {
        var motion = moved.Value!.trans!;
        if (checkSpeedChange) pace = Evaluate(speed.IsNullOrEmpty() ? "speed" : speed);
        if (Read<bool>(stop))
        {
            motion.SetTargetSpeed(0, 0);
            return;
        }
        if (unit.IsPinned) return;
        timeLeft -= StepLength * motion.SpeedRate;
        delayLeft -= StepLength;
        if (moveDic == MoveDic.Custom) direction = Home(motion.unit);
        if (delayLeft > 0) direction = unit.team?.Forward ?? direction;
        motion.SetTargetSpeed(Read<bool>(stopX) ? 0 : pace * direction.X, Read<bool>(stopY) ? 0 : pace * direction.Y);
        if (timeLeft <= 0) MyStop();
    }

    protected override void End()
    {
        moved.Value?.trans!.SetTargetSpeed(0, 0);
        moved = default;
    }

    Vector3 Home(NFUnit flyer)
    {
        lastTarget = target?.unit.Live()?.Transform.Position ?? targetPos ?? flyer.team?.FirstOtherRole?.Transform.Position ?? lastTarget;
        // Depth only sorts the pictures; in the direction it would slow the unit down.
        var way = (lastTarget - flyer.Transform.Position).SetZ(0);
        return !canHuiTou && unit.team?.Forward is { } forward && way.X * forward.X <= MinLead ? forward : way.Unit();
    }
}
