using System.Numerics;

namespace Keepfall.Game;

/// <summary>The motion of a unit: how fast it is, how fast it wants to be, and what it stands on.</summary>
public sealed class NFTransform : NFRunAbleWithMono
{
    /// <summary>How exactly the two clients keep a unit's place alike.</summary>
    public static byte perfectSync = 21;

    /// <summary>Whose motion it is.</summary>
    [RunTime] public NFUnit unit = null!;

    [RunTime] public Vector2 speed;
    [RunTime] public Vector2 targetSpeed;
    [RunTime] public float Gravity;
    [RunTime] public float mass = 1;

    /// <summary>A jump is under way.</summary>
    [RunTime] public bool jumpImpulse;

    [RunTime] public NFStage? stage;

    /// <summary>The unit is pushed.</summary>
    public event QelEvent<NFAddImpulseEvent>? OnAddImpulse;

    public sealed override void Init() => throw new QelException("禁止调用!");

    public void Init(NFColliderUnit unit)
    {
        base.Init();
        this.unit = unit;
        (speed, targetSpeed) = (default, default);
        Gravity = unit.info.GetVal("gravity", 1.6f);
        mass = unit.info.GetVal("mass", 1f);
    }

    public bool IsGround() => stage.IsLive() && !jumpImpulse;

    public void SetTargetSpeed(float x, float y) => targetSpeed = new(x, y);

    /// <summary>Only from the ground.</summary>
    public void Jump(float x, float y)
    {
        if (!IsGround()) return;
        speed += new Vector2(x, y) / mass;
        (jumpImpulse, stage) = (true, null);
        AddImpulse(x, y, openG: true);
    }

    /// <param name="openG">It falls from now on.</param>
    public void AddImpulse(float x, float y, bool openG = false) => OnAddImpulse?.Invoke(NFAddImpulseEvent.Create(unit, this, new(x, y), openG));

    protected override void OnWake()
    {
        if (Get<NFUnit>() is { } owner) (unit, owner.trans) = (owner, this);
    }
}
