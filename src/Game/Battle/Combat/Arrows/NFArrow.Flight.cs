using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>How a projectile is launched, and what it does in each step of its flight.</summary>
public partial class NFArrow
{
    /// <summary>Values of <see cref="flyType"/>; any other is a parabola through the target.</summary>
    public const int Straight = 1, Steered = 2, ForwardOffsetToTarget = 3, SteeredUnturned = 4, Forward = 5, ForwardNoOffset = 6;

    /// <summary>The limit for changes of the speed rate while it ramps: high enough not to hold the ramp back.</summary>
    const float RampLimit = 10;

    /// <summary>Scripts may change it in flight.</summary>
    [RunTime] public int flyType;

    /// <summary>Its range, and the distance flown so far.</summary>
    [RunTime] public float firingRange, totalLen;

    /// <summary>It keeps its rotation instead of facing its velocity.</summary>
    [RunTime] public bool dontAutoRotate;

    /// <summary>The change of its speed rate in each step, and the sum so far.</summary>
    [RunTime] public float frameAddSpeedRate, nowAddSpeedRate;

    /// <summary>Rereads <see cref="frameAddSpeedRate"/> in each step.</summary>
    [RunTime] public bool checkFrameAddSpeedRate;

    StepTask? flight, fuse;

    /// <summary>Seconds until it destroys itself.</summary>
    float destroyTime;

    /// <summary>True when the flight task counts <see cref="destroyTime"/> down, pausing with the arrow; false when the fight does.</summary>
    bool ownCountdown;

    void Launch()
    {
        var velocity = MovedByWorld ? default : StartVelocity();
        if (velocity != default)
        {
            var angle = VectorTool.GetAngle(Transform.Right.XY(), velocity);
            if (!float.IsNaN(angle)) Transform.TurnInWorld(new(0, 0, -angle));
        }
        if (trans is null) return;
        trans.ignoreHold = true;
        trans.ignoreLeftRightStopMove = true;
        trans.needInsertCheck = true;
        trans.SetSpeed(velocity.X, velocity.Y);
    }

    /// <summary>Also moves the arrow forward by its length, so that it starts clear of its shooter.</summary>
    Vector2 StartVelocity()
    {
        flyType = GetP<int>("flytype");
        var speed = GetP<float>("speed") * (ExplorationRates.On ? GamePara.pveSelfSpeedRate : 1);
        var length = GetP<float>("length");
        var facing = Transform.Right.XY();
        var toTarget = (targetPos - Transform.Position).XY().Unit();
        var (velocity, offset) = flyType switch
        {
            Straight => (toTarget * speed, toTarget),
            ForwardOffsetToTarget => (facing * speed, toTarget),
            Forward => (facing * speed, facing),
            ForwardNoOffset => (facing * speed, default),
            Steered or SteeredUnturned => (default, facing),
            _ => (Parabola(speed), length > 0 ? Parabola(speed).Unit() : default),
        };
        Transform.Position += (offset * length).WithZ();
        if (flyType == Straight) trans?.SetUseGravity(false);
        return flyType is >= Straight and <= ForwardNoOffset ? velocity : Parabola(speed);
    }

    Vector2 Parabola(float speed) =>
        MathTool.ParabolicInitSpeed(Transform.Position.XY(), targetPos.XY(), -(trans?.Gravity ?? 0), speed, high: GetDefP("pathtype", 0) == 1);

    void BeginFlight()
    {
        totalLen = 0;
        nowAddSpeedRate = 0;
        frameAddSpeedRate = GetDefP("frameAddSpeedRate", 0f);
        checkFrameAddSpeedRate = GetDefP("checkFrameAddSpeedRate", false);
        if (frameAddSpeedRate != 0) AddPConver(MAXSPEEDRATECHANGE, RampLimit);
        if (MovedByWorld) return;

        firingRange = GetP<float>("len");
        destroyTime = GetDefP("destroyTime", 0f);
        var onFight = GetDefP("destroyTime_Fight", false);
        ownCountdown = destroyTime != 0 && !onFight;
        if (destroyTime != 0 && onFight) (fuse ??= new(BurnFuse)).Start(Runner);
        (flight ??= new(Fly)).Start(this);
    }

    bool Fly()
    {
        if (NFFightSync.current is null) return false;
        if (!dontAutoRotate && flyType != SteeredUnturned) FaceVelocity();
        totalLen += trans?.moveLen ?? 0;
        if (totalLen >= firingRange) DestroySelf();
        if (!Holding) TriggerCollider();
        if (ownCountdown && (destroyTime -= QelFixedUpdateManager.deltaTime) < 0)
        {
            ownCountdown = false;
            Suicide();
        }
        RampSpeed();
        return true;
    }

    bool BurnFuse()
    {
        if ((destroyTime -= QelFixedUpdateManager.deltaTime) > 0) return true;
        Suicide();
        return false;
    }

    /// <summary>Turns about z alone, so that it never faces out of the plane.</summary>
    void FaceVelocity()
    {
        if (trans is { speed: var speed } && speed != default)
        {
            Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(speed.Y, speed.X));
            return;
        }
        var angles = Transform.LocalAngles;
        if (MathF.Abs(MathF.Abs(angles.Y) - 180) < .01f) Transform.LocalAngles = new(angles.X, 0, angles.Z + 180);
    }

    void RampSpeed()
    {
        if (checkFrameAddSpeedRate) frameAddSpeedRate = GetDefP("frameAddSpeedRate", 0f);
        if (frameAddSpeedRate == 0) return;
        // The sum is signed, so a ramp that turns round leaves no entry behind.
        if (nowAddSpeedRate > 0) RemovePRateAdd(SPEEDRATE, nowAddSpeedRate);
        else if (nowAddSpeedRate < 0) RemovePRateDiff(SPEEDRATE, -nowAddSpeedRate);
        nowAddSpeedRate += frameAddSpeedRate;
        if (nowAddSpeedRate > 0) AddPRateAdd(SPEEDRATE, nowAddSpeedRate);
        else if (nowAddSpeedRate < 0) AddPRateDiff(SPEEDRATE, -nowAddSpeedRate);
    }

    /// <summary>Runs a method each step until it returns false.</summary>
    sealed class StepTask(Func<bool> step) : LastingRoutine
    {
        public override bool MoveNext() => step();

        public override long SpareTurns(float step) => 0;
    }
}
