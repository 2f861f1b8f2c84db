using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The 2D motion of a unit. This file has its settings, state and lifecycle; the others have the operations that steer it, the step that
/// moves it and the sync between the clients. Speeds are world units a second, forces are accelerations, angles are degrees.
/// </summary>
public sealed partial class NFTransform : NFRunAbleWithMono
{
    /// <summary>The step runs on the fight, so it goes on while the unit's logic is paused.</summary>
    public bool useFightStartTask;

    /// <summary>Moves regardless of the unit's statuses, and without gravity.</summary>
    public bool ignoreEveryStatus;

    /// <summary>Keeps moving while frozen or held.</summary>
    public bool ignoreHold;
    public bool ignoreLeftRightStopMove;

    /// <summary>Checks for contacts at several points of a move that is longer than the collider.</summary>
    public bool needInsertCheck;

    /// <summary>Lands on stages.</summary>
    public bool checkStage;

    /// <summary>Lands with the bottom of its first active shape instead of its origin.</summary>
    public bool checkStageByBounds;

    /// <summary>Jumps follow <see cref="JumpDataStruct"/> instead of an impulse.</summary>
    public bool useConstJumpSpeed;

    /// <summary>Logs every change of the speed within a step.</summary>
    public bool debugSpeedChange;

    /// <summary>Steep flight is faster: time runs 1 + min(slope x A, B) times as fast.</summary>
    public bool changeSpeed;
    public float changeSpeedParamA, changeSpeedParamB;

    /// <summary>Recovery of <see cref="controlForceRate"/> per second.</summary>
    public float controlForceRevertSpeed = 1;

    [RunTime] public NFColliderUnit unit = null!;
    [RunTime] public Vector2 speed;

    /// <summary>What the control forces steer toward.</summary>
    [RunTime] public Vector2 targetSpeed;

    /// <summary>Used up by the next step, like <see cref="torque"/> and <see cref="Resistance"/>.</summary>
    [RunTime] public Vector2 impulse;
    [RunTime] public float torque;
    [RunTime] public Vector2 Resistance;

    /// <summary>A jump is under way; <see cref="jumpTime"/> is the seconds since take-off.</summary>
    [RunTime] public bool jumpImpulse;
    [RunTime] public float jumpTime;
    [RunTime] public float controlForceY;

    /// <summary>Share of the control forces in effect, 0 to 1. Impulses lower it.</summary>
    [RunTime] public float controlForceRate = 1;
    [RunTime] public float Gravity;
    [RunTime] public bool useGravity;
    [RunTime] public float mass = 1;

    /// <summary>Largest angle between speed and target speed that steering accepts, 0 to 180.</summary>
    [RunTime] public float MaxDeflection = 180;

    /// <summary>What the unit stands on.</summary>
    [RunTime] public NFStage? stage;

    /// <summary>Displacements that the unit follows: each step adds the next one to its position.</summary>
    [RunTime] public List<Vector3>? posList;

    /// <summary>The displacement list is running.</summary>
    [RunTime] public bool posListStatus;

    /// <summary>The next displacement, -1 for none, and the fraction of it that has been applied.</summary>
    [RunTime] public int posIndex = -1;
    [RunTime] public float posSplit;
    [RunTime] public bool posListLoop;

    /// <summary>The number of displacements in a step follows the speed rate.</summary>
    [RunTime] public bool posUseSpeedChange;

    /// <summary>The speed rate at the start, and the one in effect after the limit on its rise.</summary>
    [RunTime] public float baseSpeedRate, lastSpeedRate;

    /// <summary>Length of the last move; only measured with <see cref="needInsertCheck"/>.</summary>
    [RunTime] public float moveLen;

    /// <summary>A road of the castle challenge moved the unit in the last step.</summary>
    [RunTime] public bool carried;

    MoveTask? moveTask;

    /// <summary>Raised on an impulse, a torque and a jump.</summary>
    public event QelEvent<NFAddImpulseEvent>? OnAddImpulse;

    [RunTime] public float SpeedRate { get; private set; } = 1;

    // These five also write to a sender's prototype.
    [RunTime] public float controlForceX { get; set { field = value; prototype?.controlForceX = value; } }

    /// <summary>May stand on the stages of its own side, and of the opposing one.</summary>
    [RunTime] public bool standMy { get; set { field = value; prototype?.standMy = value; } }
    [RunTime] public bool standOther { get; set { field = value; prototype?.standOther = value; } }

    /// <summary>The unit is kept inside <see cref="limitBound"/>.</summary>
    [RunTime] public bool UseLimitBounds { get; set { field = value; prototype?.UseLimitBounds = value; } }
    [RunTime] public Area? limitBound { get; set { field = value; prototype?.limitBound = value; } }

    public override void Init() => throw new QelException("禁止调用!");

    public void Init(NFColliderUnit unit)
    {
        base.Init();
        this.unit = unit;
        _type = NFTransformType.Simpler;
        useGravity = true;
        impulse = targetSpeed = speed = Resistance = default;
        torque = jumpTime = moveLen = 0;
        jumpImpulse = carried = false;
        stage = null;
        ToldPlace = null;
        controlForceRate = 1;
        Gravity = unit.info.GetVal("gravity", 1.6f);
        mass = unit.info.GetVal("mass", 1f);
        standMy = unit.info.GetVal("standmy", 0) == 1;
        standOther = unit.info.GetVal("standother", 0) == 1;
        MaxDeflection = unit.GetDefP("maxDeflection", 180f);
        if (mass <= 0) throw new QelException("不允许有质量0的单位出现:" + unit.templateId);
        SpeedRate = unit.info.GetVal("speedrate", 1f);
    }

    public override void MyStart()
    {
        Begin();
        (moveTask ??= new(this)).Start(useFightStartTask ? NFFight.current ?? (Component)unit : unit);
    }

    public override void MyStop()
    {
        base.MyStop();
        moveTask?.Stop();
        SetType(NFTransformType.Simpler);
        UseLimitBounds = false;
        limitBound = null;
        controlForceX = controlForceY = 0;
        speed = targetSpeed = default;
    }

    /// <summary>A flying unit counts as grounded, and so does a component that isn't running.</summary>
    public bool IsGround() => !Active || unit.CanFlyState || stage.IsLive() && impulse.Y <= 0 && !jumpImpulse;

    public void CheckIsGround() => Log.Info("IsGround:" + IsGround());

    public void GetLimit() => Log.Info($"{limitBound}");

    void Begin()
    {
        base.MyStart();
        lastSpeedRate = baseSpeedRate = SpeedRate;
        posList = null;
        posIndex = -1;
    }

    protected override void OnWake()
    {
        if (Get<NFColliderUnit>() is not { } owner) return;
        unit = owner;
        owner.trans = this;
    }

    sealed class MoveTask(NFTransform motion) : LastingRoutine
    {
        public override bool MoveNext()
        {
            motion.Tick();
            // Both take their step before anybody gives the next order. A jump between the two steps would find one landed and the other in the air.
            motion.prototype?.Tick();
            return true;
        }

        public override long SpareTurns(float step) => 0;
    }
}
