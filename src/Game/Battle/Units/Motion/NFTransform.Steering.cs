using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>
/// The operations that steer a unit. On a sender each one goes to the prototype first and is recorded for the other client; a receiver
/// ignores those whose effect it gets from the sender.
/// </summary>
public sealed partial class NFTransform
{
    /// <summary>An impulse that changes the speed by this much drops <c>controlForceRate</c> to 0.</summary>
    const float OverwhelmingPush = 30;

    bool IsReceiver => type == NFTransformType.Reciver;

    public void SetSpeed(float x, float y)
    {
        var value = unit.FrozenState || IsHeld || unit.VertigoState ? default : new Vector2(x, y);
        if (Sending is { } copy)
        {
            if (Same(copy.speed, value)) return;
            copy.SetSpeed(value.X, value.Y);
            Record(K_SpeedX, K_SpeedY, value);
            if (WaitsForRelay(ChangeLevel)) return;
        }
        speed = value;
    }

    public void SetTargetSpeed(float x, float y)
    {
        if (IsReceiver) return;
        var value = unit.IsPinned ? default : new Vector2(x, y);
        if (Has(value.X < 0 ? CANTLEFTMOVE : CANTRIGHTMOVE)) value.X = 0;
        if (Sending is { } copy)
        {
            if (Same(copy.targetSpeed, value)) return;
            copy.SetTargetSpeed(value.X, value.Y);
            Record(K_TargetSpeedX, K_TargetSpeedY, value);
            if (WaitsForRelay(ChangeLevel)) return;
        }
        targetSpeed = value;
    }

    public void SetPosition(float x, float y)
    {
        if (Sending is { } copy)
        {
            if (copy.Transform.Position.XY() == new Vector2(x, y)) return;
            copy.SetPosition(x, y);
            if (WaitsForRelay(ChangeLevel)) return;
        }
        Transform.Position = new(x, y, Transform.Position.Z);
    }

    /// <param name="openG">Also switches gravity on.</param>
    public void AddImpulse(float x, float y, bool openG = false)
    {
        if (IsReceiver || Has(FROZEN) || Has(IGNOREIMPLUSE)) return;
        if (Sending is { } copy)
        {
            copy.AddImpulse(x, y, openG);
            Record(K_ImpulseX, K_ImpulseY, copy.impulse);
            // Send the speed before the impulse. The speed at the end of the step may include it, and the receiver would be pushed twice.
            Record(K_SpeedX, K_SpeedY, copy.speed);
            syncData[K_ControlForceRate] = copy.controlForceRate;
            syncData[K_UseGravity] = copy.useGravity ? 1 : 0;
            if (WaitsForRelay(AirLevel)) return;
        }
        var push = new Vector2(x, y);
        controlForceRate = MathF.Min(controlForceRate, 1 - MathF.Min(1, push.Length() / (mass * OverwhelmingPush)));
        impulse += push;
        useGravity |= openG;
        jumpImpulse = false;
        RaiseImpulse(push, openG);
    }

    /// <summary>Turns the speed in the next step; positive is counter-clockwise.</summary>
    public void AddTorque(float t)
    {
        if (IsReceiver || Has(FROZEN)) return;
        if (Sending is { } copy)
        {
            copy.AddTorque(t);
            syncData[K_Torque] = copy.torque;
            if (WaitsForRelay(AirLevel)) return;
        }
        torque += t;
        RaiseImpulse(impulse, openG: false);
    }

    /// <summary>Brakes each axis in the next step. A second call before that step replaces the first.</summary>
    public void AddResistance(float x, float y)
    {
        if (IsReceiver || Has(FROZEN)) return;
        if (Sending is { } copy)
        {
            copy.AddResistance(x, y);
            Record(K_ResistanceX, K_ResistanceY, copy.Resistance);
            if (WaitsForRelay(AirLevel)) return;
        }
        Resistance = new(x, y);
    }

    /// <summary>Does nothing in the air.</summary>
    /// <param name="isSync">The jump comes from a received status.</param>
    public void Jump(float x, float y, bool isSync = false)
    {
        if (!MayJump(isSync)) return;
        var push = useConstJumpSpeed ? default : new Vector2(x, y);
        if (!isSync && Sending is { } copy)
        {
            copy.Jump(push.X, push.Y);
            Record(K_JumpImpulseX, K_JumpImpulseY, push);
            if (WaitsForRelay(AirLevel)) return;
        }
        if (!IsGround()) return;
        impulse += push;
        jumpImpulse = true;
        jumpTime = 0;
        stage = null;
        RaiseImpulse(push, openG: true);
    }

    /// <summary>Starts a constant-speed jump over again in mid-air.</summary>
    /// <inheritdoc cref="Jump" path="/param"/>
    public void ResetJumpTime(bool isSync = false)
    {
        if (!MayJump(isSync) || !jumpImpulse || !useConstJumpSpeed) return;
        if (!isSync && Sending is { } copy)
        {
            copy.ResetJumpTime();
            syncData[K_ResetJumpTime] = 1;
            if (WaitsForRelay(AirLevel)) return;
        }
        jumpTime = 0;
    }

    public void SetControlForceX(float v)
    {
        if (!IsReceiver && Send(K_ControlForceX, v, static m => m.controlForceX, static (m, v) => m.SetControlForceX(v))) controlForceX = v;
    }

    public void SetControlForceY(float v)
    {
        if (!IsReceiver && Send(K_ControlForceY, v, static m => m.controlForceY, static (m, v) => m.SetControlForceY(v))) controlForceY = v;
    }

    /// <summary>Can only lower the rate; it recovers by itself.</summary>
    public void SetControlForceRate(float v)
    {
        if (IsReceiver || v > controlForceRate) return;
        if (Send(K_ControlForceRate, v, static m => m.controlForceRate, static (m, v) => m.SetControlForceRate(v))) controlForceRate = v;
    }

    public void SetUseGravity(bool b)
    {
        if (Sending is { } copy)
        {
            if (copy.useGravity == b) return;
            copy.SetUseGravity(b);
            syncData[K_UseGravity] = (byte)(b ? 1 : 0);
            if (WaitsForRelay(ChangeLevel)) return;
        }
        useGravity = b;
    }

    public void SetGravity(float g)
    {
        if (Send(K_Gravity, g, static m => m.Gravity, static (m, g) => m.SetGravity(g))) Gravity = g;
    }

    public void SetMaxDeflection(float d)
    {
        d = Math.Clamp(d, 0, 180);
        if (!IsReceiver && Send(K_MaxDeflection, d, static m => m.MaxDeflection, static (m, d) => m.SetMaxDeflection(d), GroundLevel)) MaxDeflection = d;
    }

    /// <summary>Lets the unit follow a list of displacements. The list is never sent: both clients make this call.</summary>
    public void SetPosList(List<Vector3>? list, bool loop, bool useSpeedChange)
    {
        posList = list;
        if (Sending is { } copy)
        {
            var waits = WaitsForRelay(ChangeLevel);
            copy.SetPosList(list, loop, useSpeedChange: false);
            syncData[K_PosListLoop] = loop;
            syncData[K_PosIndex] = 0;
            syncData[K_PosListStatus] = true;
            syncData[K_PosUseSpeedChange] = useSpeedChange;
            if (waits) return;
        }
        posIndex = 0;
        posSplit = 0;
        posListLoop = loop;
        posListStatus = true;
        posUseSpeedChange = useSpeedChange;
    }

    public void SetPosListStatus(bool b)
    {
        if (Sending is { } copy)
        {
            copy.SetPosListStatus(b);
            syncData[K_PosListStatus] = b;
            if (WaitsForRelay(ChangeLevel)) return;
        }
        posListStatus = b;
    }

    static bool Same(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;

    bool Has(NFUnit.StatusType state) => unit.GetStatusP<bool>(state);

    bool MayJump(bool isSync) => (isSync || !IsReceiver) && !Has(CANTJUMP) && !unit.IsPinned;

    void RaiseImpulse(Vector2 push, bool openG) => OnAddImpulse?.Invoke(NFAddImpulseEvent.Create(unit, this, push, openG));
}
