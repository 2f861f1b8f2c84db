using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Motion between two clients. The sender collects its changes in a status that the fight sync takes once a step; the receiver snaps to it and
/// moves on by itself. A sender's prototype is an invisible twin that applies every change at once: its position is the one that is sent.
/// </summary>
public sealed partial class NFTransform
{
    public const byte K_SpeedX = 1, K_SpeedY = 3, K_TargetSpeedX = 4, K_TargetSpeedY = 5, K_SyncLevel = 6, K_PosX = 8, K_PosY = 9,
        K_ImpulseX = 10, K_ImpulseY = 11, K_UseGravity = 12, K_ControlForceX = 13, K_ControlForceY = 14, K_ControlForceRate = 15,
        K_JumpImpulseX = 16, K_JumpImpulseY = 17, K_MaxDeflection = 18, K_Torque = 19, K_PosIndex = 22, K_Gravity = 24,
        K_ResistanceX = 25, K_ResistanceY = 26, K_PosListLoop = 27, K_PosListStatus = 29, K_PosUseSpeedChange = 30, K_ResetJumpTime = 31;

    // Levels of a status. The higher, the more it matters that both clients apply it in the same step.
    const byte KeepAliveLevel = 1, GroundLevel = 10, AirLevel = 20;

    /// <summary>How often senders without changes send their position: all in the same step, so that they share a message.</summary>
    const float KeepAliveSeconds = 1;

    /// <summary>From this level upward, a sender applies its own change only when the status comes back through the relay.</summary>
    public static byte perfectSync = 21;

    NFTransformType _type = NFTransformType.Simpler;
    Hashtable syncData = [];
    byte syncLevel;
    float lastSyncTime;

    [RunTime] public NFTransform? prototype { get; private set; }

    /// <summary>The unit's place in the latest status that was made or received.</summary>
    public Vector2? ToldPlace { get; private set; }

    /// <summary>A receiver acts as the sender while the other client is silent, and a sender as a receiver while catching up with what it has sent.</summary>
    [RunTime]
    public NFTransformType type
    {
        get
        {
            if (_type == NFTransformType.Simpler) return _type;
            var sends = _type == NFTransformType.Sender ? ZUserData.instance is not { isQuickly: true } : NFFightSync.StandsIn;
            if (!sends) DestroyPrototype();
            else if (prototype is null) CreatePrototype();
            return sends ? NFTransformType.Sender : NFTransformType.Reciver;
        }
        set => _type = value;
    }

    /// <summary>The prototype, if changes are being recorded.</summary>
    NFTransform? Sending => Active && type == NFTransformType.Sender ? prototype.Live() : null;

    byte ChangeLevel => IsGround() ? GroundLevel : AirLevel;

    /// <summary>A client that only watches or replays never becomes a sender.</summary>
    public void SetType(NFTransformType role)
    {
        var looksOn = ZUserData.instance is { isWatch: true } or { isReplay: true };
        _type = role == NFTransformType.Sender && looksOn ? NFTransformType.Reciver : role;
        if (type == NFTransformType.Sender) CreatePrototype();
        else DestroyPrototype();
    }

    /// <summary>Takes the changes since the last call, to be sent; null when there are none.</summary>
    /// <param name="always">Tells the present place and speed even so.</param>
    public Hashtable? GetStatus(bool always = false)
    {
        if (always) syncLevel = 0;
        if (always || syncData.Count == 0)
        {
            if (!always && MathF.Floor(QelFixedUpdateManager.time / KeepAliveSeconds) == MathF.Floor(lastSyncTime / KeepAliveSeconds)) return null;
            SetSyncLevel(KeepAliveLevel);
        }
        syncData[K_SyncLevel] = syncLevel;
        if (syncData.ContainsKey(K_PosX) && (always || !Same(speed, default)) && !syncData.ContainsKey(K_SpeedX)) Record(K_SpeedX, K_SpeedY, speed);
        var status = syncData;
        syncData = [];
        syncLevel = 0;
        lastSyncTime = QelFixedUpdateManager.time;
        return status;
    }

    /// <summary>Applies a status from the relay. The order matters: a pending impulse keeps a jump from starting.</summary>
    public void SetStatus(Hashtable? status)
    {
        var role = type;
        if (status is not { Count: > 0 } || role == NFTransformType.Simpler) return;
        if (role == NFTransformType.Sender && status.GetVal<byte>(K_SyncLevel) < perfectSync) return;
        speed = Pair(K_SpeedX, K_SpeedY) ?? speed;
        targetSpeed = Pair(K_TargetSpeedX, K_TargetSpeedY) ?? targetSpeed;
        // After a delay several arrive within a step. The sender's speed and place include what the earlier ones have left for the next step.
        impulse = Pair(K_ImpulseX, K_ImpulseY) ?? default;
        torque = status.GetVal(K_Torque, 0f);
        Resistance = Pair(K_ResistanceX, K_ResistanceY) ?? default;
        controlForceX = status.GetVal(K_ControlForceX, controlForceX);
        controlForceY = status.GetVal(K_ControlForceY, controlForceY);
        controlForceRate = status.GetVal(K_ControlForceRate, controlForceRate);
        useGravity = status.GetVal(K_UseGravity, useGravity ? 1 : 0) == 1;
        if (Pair(K_PosX, K_PosY) is { } place)
        {
            ToldPlace = WithinLimit(place);
            if (Moves) Transform.Position = WithinLimit(place).WithZ();
        }
        if (status.ContainsKey(K_PosIndex)) (posIndex, posSplit) = (status.GetVal<int>(K_PosIndex), 0);
        if (status.ContainsKey(K_ResetJumpTime)) ResetJumpTime(isSync: true);
        posUseSpeedChange = status.GetVal(K_PosUseSpeedChange, posUseSpeedChange);
        posListLoop = status.GetVal(K_PosListLoop, posListLoop);
        if (Pair(K_JumpImpulseX, K_JumpImpulseY) is { } jump) Jump(jump.X, jump.Y, isSync: true);
        Gravity = status.GetVal(K_Gravity, Gravity);
        posListStatus = status.GetVal(K_PosListStatus, posListStatus);

        Vector2? Pair(byte x, byte y)
        {
            if (!status.ContainsKey(x)) return null;
            var pair = new Vector2(status.GetVal<float>(x), status.GetVal<float>(y));
            return float.IsFinite(pair.X + pair.Y) ? pair : throw new InvalidDataException("It is no motion.");
        }
    }

    void CreatePrototype()
    {
        var copy = prototype.Live();
        if (copy is null) copy = prototype = new SceneObject("TransPrototype", Object.Parent).Add<NFTransform>();
        else copy.MyStop();
        copy.Transform.Position = Transform.Position;
        copy.Transform.Rotation = Transform.Rotation;
        copy.Init(unit);
        copy.MoveLike(this);
        copy.Begin();
        copy.baseSpeedRate = baseSpeedRate;
        NFFightSync.current?.RegistorTransformUpdate(this);
        SetSyncLevel(ChangeLevel);
    }

    /// <summary>Copies the settings and state that the step reads, except <see cref="needInsertCheck"/>: only the real unit has contacts.</summary>
    void MoveLike(NFTransform source)
    {
        useFightStartTask = source.useFightStartTask;
        ignoreEveryStatus = source.ignoreEveryStatus;
        ignoreHold = source.ignoreHold;
        ignoreLeftRightStopMove = source.ignoreLeftRightStopMove;
        checkStage = source.checkStage;
        checkStageByBounds = source.checkStageByBounds;
        useConstJumpSpeed = source.useConstJumpSpeed;
        changeSpeed = source.changeSpeed;
        (changeSpeedParamA, changeSpeedParamB) = (source.changeSpeedParamA, source.changeSpeedParamB);
        controlForceRevertSpeed = source.controlForceRevertSpeed;
        UseLimitBounds = source.UseLimitBounds;
        limitBound = source.limitBound;
        (standMy, standOther) = (source.standMy, source.standOther);
        (controlForceX, controlForceY) = (source.controlForceX, source.controlForceY);
        useGravity = source.useGravity;
        Gravity = source.Gravity;
        MaxDeflection = source.MaxDeflection;
        speed = source.speed;
        targetSpeed = source.targetSpeed;
        stage = source.stage;
        impulse = source.impulse;
        controlForceRate = source.controlForceRate;
        (jumpImpulse, jumpTime) = (source.jumpImpulse, source.jumpTime);
    }

    void DestroyPrototype()
    {
        if (prototype is not { } copy) return;
        prototype = null;
        syncData.Clear();
        syncLevel = 0;
        NFFightSync.current?.UnRegistorTransformUpdate(this);
        copy.MyStop();
        copy.Live()?.Object.Destroy();
    }

    /// <summary>Raises the level of the pending status and records the position, unless the level is already higher.</summary>
    void SetSyncLevel(byte level)
    {
        if (!prototype.IsLive() || syncLevel > level) return;
        syncLevel = level;
        ToldPlace = prototype.Transform.Position.XY();
        Record(K_PosX, K_PosY, ToldPlace.Value);
        syncData[K_PosIndex] = posIndex;
    }

    /// <summary>Finishes the record of a change. True when the unit itself must wait for the status to come back.</summary>
    bool WaitsForRelay(byte level)
    {
        SetSyncLevel(level);
        return syncLevel >= perfectSync;
    }

    /// <summary>On a sender, passes a single number to the prototype and records it. True when the unit is to take the number now.</summary>
    bool Send(byte key, float value, Func<NFTransform, float> read, Action<NFTransform, float> write, byte? level = null)
    {
        if (Sending is not { } copy) return true;
        if (read(copy) == value) return false;
        write(copy, value);
        syncData[key] = value;
        return !WaitsForRelay(level ?? ChangeLevel);
    }

    void Record(byte keyX, byte keyY, Vector2 value) => (syncData[keyX], syncData[keyY]) = (value.X, value.Y);
}
