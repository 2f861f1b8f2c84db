/*
 * Runs the fixed step of a unit: Tick advances the jump clock, calls Step unless a status suspends
 * motion, and then refreshes SpeedRate for the next step. The steering methods only collect
 * requests in impulse, torque and Resistance; Step uses each once and clears it, while speed,
 * targetSpeed and controlForceRate carry over. The order matters: resistance, torque, impulse and
 * control force change the speed first, then barriers and holds may cancel it, and only then is it
 * turned into a position. That position is limited, landed on a stage and optionally swept for
 * contacts before a displacement from posList is added.
 */
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The motion step: forces give the new speed, the speed gives the new position. It allocates nothing.</summary>
public sealed partial class NFTransform
{
    /// <summary>The "jumpspeed" at which a constant-speed jump is as high as its table.</summary>
    const float TableJumpSpeed = 18;

    /// <summary>Upper limit of the rate for moving left or right.</summary>
    const float MaxSideRate = 3;

    bool Moves => ignoreEveryStatus || !unit.IgnoreTransformState;

    bool IsHeld => unit.IsHoldState || unit.IsSelfHoldState;

    /// <summary>
    /// Exempts a unit from the halts in Step only; the landing check there tests the frozen and
    /// held states directly.
    /// </summary>
    bool CanBeHeld => !ignoreEveryStatus && !ignoreHold;

    void Tick()
    {
        // Counts unscaled time, even while Step is skipped, so a slowed unit still runs through
        // the jump table at full pace.
        if (jumpImpulse) jumpTime += QelFixedUpdateManager.deltaTime;
        if (Moves) Step();
        if (Active) SpeedRate = unit is NFRole ? unit.GetStatusP<float>(SPEEDRATE) : unit.GetDefP("speedrate", 1f);
    }

    void Step()
    {
        // Ending the jump here matters, because ApplyImpulse would otherwise set the speed from
        // the jump table again in this same step.
        if (CanBeHeld && (unit.FrozenState || IsHeld))
        {
            Halt();
            jumpImpulse = false;
            jumpTime = 0;
        }
        var dt = StepTime();
        ApplyResistance(dt);
        ApplyTorque(dt);
        ApplyImpulse(dt);
        Steer(dt);
        if (!ignoreEveryStatus)
        {
            StopAtForbiddenSide();
            StopAtTackles(dt);
        }
        // Impulses and steering may have given a held unit new speed since the first halt.
        if (CanBeHeld && IsHeld) Halt();

        // Scales only the distance covered, not the stored speed, so the rate doesn't compound
        // from step to step.
        var sideRate = ignoreEveryStatus ? 1 : Math.Clamp(unit.GetStatusP<float>(speed.X > 0 ? RIGHTSPEEDRATE : LEFTSPEEDRATE), 0, MaxSideRate);
        var position = Transform.Position.XY() + new Vector2(sideRate * dt * speed.X, dt * speed.Y);
        position = WithinLimit(position);
        // Land gets the position already limited, and its height correction isn't limited again.
        if (checkStage && !IsHeld && !unit.FrozenState) position.Y += Land(position, dt);
        if (needInsertCheck && !Sweep(position)) return;
        // List entries are displacements per step, not speeds, so dt doesn't apply; they also
        // bypass the limit and the sweep.
        position += NextDisplacement();
        Transform.Position = position.WithZ(Transform.Position.Z);
    }

    Vector2 WithinLimit(Vector2 position) => UseLimitBounds && limitBound is { } limit ? Vector2.Clamp(position, limit.Min, limit.Max) : position;

    /// <summary>This step's duration in seconds, scaled by the unit's speed rate. The rate drops at once, but its rise is limited.</summary>
    float StepTime()
    {
        var step = QelFixedUpdateManager.deltaTime;
        // With a rate of 0.2, a goal of 1, a permitted change of 2 a second and a step of 0.02 s,
        // the new rate is 0.24.
        lastSpeedRate = MathF.Min(SpeedRate, lastSpeedRate + unit.GetStatusP<float>(MAXSPEEDRATECHANGE) * step);
        var dt = step * lastSpeedRate;
        // The tests for 0 also keep 0/0 and infinity times 0 out of the formula below. Speed (3,
        // 6) with A = 0.1 and B = 0.5 lengthens dt by 1.2; a purely vertical speed with a positive
        // A gets the full B.
        if (!changeSpeed || speed.Y == 0 || changeSpeedParamA == 0) return dt;
        return dt * (1 + MathF.Min(MathF.Abs(speed.Y / speed.X) * changeSpeedParamA, changeSpeedParamB));
    }

    void Halt() => Change(ref speed, default, "冰冻状态/定身造成速度清0");

    void ApplyResistance(float dt)
    {
        // Approach stops at 0, so strong resistance can't reverse the motion.
        if (Resistance.X > 0) Change(ref speed.X, Approach(speed.X, 0, dt * Resistance.X / mass), "阻力影响X轴速度");
        if (Resistance.Y > 0) Change(ref speed.Y, Approach(speed.Y, 0, dt * Resistance.Y / mass), "阻力影响Y轴速度");
        Resistance = default;
    }

    void ApplyTorque(float dt)
    {
        if (torque != 0 && !float.IsNaN(torque)) Change(ref speed, speed.WithZ().Rotate(dt * torque / mass, Vector3.UnitZ).XY(), "扭力影响速度");
        torque = 0;
    }

    void ApplyImpulse(float dt)
    {
        if (!ignoreEveryStatus)
        {
            if (unit.IgnoreImpluseState) impulse = default;
            // Multiplied by mass because the impulse is divided by it below: gravity changes the
            // speed by dt * Gravity whatever the mass. Being in this block, it is also off under
            // ignoreEveryStatus.
            if (useGravity && !unit.FrozenState && !unit.IgnoreGravityState) impulse.Y -= dt * Gravity * mass;
        }
        if (impulse != default) Change(ref speed, speed + impulse / mass, "冲量影响速度");
        impulse = default;
        if (!useConstJumpSpeed || !jumpImpulse) return;
        var jump = JumpDataStruct.GetSpeed(jumpTime).XY();
        if (unit.GetDefP("jumpspeed", 1f, noSec: true) != 0) jump *= unit.GetDefP("jumpspeed", 1f) / TableJumpSpeed;
        // Replaces both axes, X with 0, so sideways motion in such a jump comes from Steer, which
        // runs next. A "jumpspeed" of 9 halves the table's speeds.
        Change(ref speed, jump, "跳跃冲量影响速度");
    }

    void Steer(float dt)
    {
        // Recovers before the early return, so a unit without control force regains its rate too.
        controlForceRate = Math.Clamp(controlForceRate + dt * controlForceRevertSpeed, 0, 1);
        if (controlForceX <= 0 && controlForceY <= 0) return;
        var target = !ignoreEveryStatus && unit.VertigoState ? default : LimitTurn(targetSpeed);
        if (controlForceX > 0 && target.X != speed.X)
            Change(ref speed.X, Approach(speed.X, target.X, dt * controlForceX * controlForceRate), "控制力影响X轴速度");
        if (controlForceY > 0 && target.Y != speed.Y)
            Change(ref speed.Y, Approach(speed.Y, target.Y, dt * controlForceY * controlForceRate), "控制力影响Y轴速度");
    }

    /// <summary>Turns a target speed back toward the current direction when it deviates by more than <see cref="MaxDeflection"/> allows.</summary>
    Vector2 LimitTurn(Vector2 target)
    {
        var (from, to) = (speed.Unit(), target.Unit());
        // A unit at rest may set off in any direction, and a moving one may always brake to 0.
        if (from == default || to == default) return target;
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(from, to), -1, 1)));
        // The less control, the looser the limit: with MaxDeflection 90, a rate of 1 allows 90
        // degrees, 0.5 allows 135 and 0 allows 180.
        var allowed = MaxDeflection + (180 - MaxDeflection) * (1 - controlForceRate);
        return MathF.Min(angle, 180) > allowed ? target.Length() * (from + (to - from) * allowed / angle).Unit() : target;
    }

    void StopAtForbiddenSide()
    {
        if (ignoreLeftRightStopMove) return;
        if (speed.X < 0 && unit.CantLeftMoveState || speed.X > 0 && unit.CantRightMoveState) Change(ref speed.X, 0, "禁止左右移动影响X轴速度");
    }

    /// <summary>Looks for contacts along a move that is longer than the collider. False when a contact has stopped the unit.</summary>
    bool Sweep(Vector2 to)
    {
        var from = Transform.Position.XY();
        var body = unit.nfCollider;
        moveLen = Vector2.Distance(from, to);
        // The length must be positive, since it is the stride of the loop below.
        if (body is not { allIgnore: false, Active: true, Length: > 0 } || !unit.accept || body.Length >= moveLen) return true;
        var life = Life;
        var stride = (to - from).Unit() * body.Length;
        Touch(body);
        // A length of 1 and a move of 2.5 give checks at 0, 1, 2 and 3; the last overshoots, and
        // PutAt then brings the unit back to the end. If a contact ends its life, it stays where
        // that happened.
        for (var covered = 0f; covered < moveLen && life.Alive; covered += body.Length)
        {
            PutAt(Transform.Position + stride.WithZ());
            Touch(body);
        }
        if (life.Alive) PutAt(to.WithZ());
        return life.Alive;

        static void Touch(NFCollider body)
        {
            body.currnetColliders.Clear();
            NFPhysic2D.CheckCollider(body, body.currnetColliders);
            body.PhysicTriggerOnce(each: true);
        }
    }

    void PutAt(Vector3 position)
    {
        Transform.Position = position;
        unit.posInfos.Update(unit, forced: false);
    }

    Vector2 NextDisplacement()
    {
        if (!posListStatus || posList is not { Count: > 0 and var count }) return default;
        // Without looping, a finished list keeps its index at the end and yields no more movement.
        if (posIndex < 0 || posIndex >= count)
        {
            if (!posListLoop) return default;
            (posIndex, posSplit) = (0, 0);
        }
        return posUseSpeedChange ? GetPosBetween(posList) : posList[posIndex++].XY();
    }

    /// <summary>Takes as many displacements as the speed rate allows, fractions included.</summary>
    Vector2 GetPosBetween(List<Vector3> list)
    {
        // At a ratio of 1.5 the first step takes entry 0 and half of entry 1, the second the other
        // half and entry 2. At 0.6 the steps cover 0.6 and then 0.4 of an entry. What is left over
        // at the list's end is dropped, not carried into the next loop.
        var sum = Vector2.Zero;
        var left = baseSpeedRate == 0 ? 0 : SpeedRate / baseSpeedRate;
        while (left > 0 && posIndex < list.Count)
        {
            var next = list[posIndex].XY();
            if (posSplit <= 0 && left < 1)
            {
                posSplit = left;
                return sum + next * left;
            }
            // Finishing a begun displacement costs the fraction used before, so uneven rates alternate short and long steps.
            sum += next * (1 - posSplit);
            left -= posSplit > 0 ? posSplit : 1;
            posSplit = 0;
            posIndex++;
        }
        return sum;
    }

    /// <summary>
    /// Moves by at most the given amount and never past the target: from 5 toward 0 by 2 gives 3,
    /// from 1 gives 0.
    /// </summary>
    static float Approach(float value, float target, float most) => value < target ? MathF.Min(value + most, target) : MathF.Max(value - most, target);

    /// <summary>Sets the speed or one of its axes, and logs the reason while <see cref="debugSpeedChange"/> is on.</summary>
    void Change<T>(ref T part, T value, string reason)
    {
        part = value;
        if (debugSpeedChange) Log.Info($"[{Time.Now}]{unit.templateId}============={reason}:{value}");
    }
}
