using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves a unit along a curve at a speed, with its gravity switched off until near the end.</summary>
public abstract class NFCurveMove : NFTimedAction
{
    /// <summary>The fraction of the move at which the unit is handed back to gravity.</summary>
    protected const float HandOverAt = .98f;

    /// <summary>Defaults to the moved unit's position.</summary>
    [NFReads<Vector3>] public string? startPos;
    [NFReads<Vector3>(Needed = true)] public string? endPos;

    /// <summary>World units a second at the base speed rate.</summary>
    [NFFormula(Needed = true)] public string? speed;

    /// <summary>The move waits while this is true.</summary>
    [NFReads<bool>] public string? stopMove;
    [NFParam] public bool moveEndStopAction;

    /// <summary>An impulse that switches gravity on ends the move.</summary>
    [NFParam] public bool getForceStop;

    /// <summary>Receives whether such an impulse ended the move. The value is created if the tree has none.</summary>
    [NFParam] public string? outForceStop;

    /// <summary>Steep parts are faster: time runs 1 + min(slope x A, B) times as fast.</summary>
    [NFParam] public float byDisParamA, byDisParamB;

    /// <summary>Sets positions instead of speeds.</summary>
    [NFParam] public bool usePosChange;

    readonly QelEvent<NFAddImpulseEvent> onImpulse;
    Lifetime movedLife;
    float baseSpeedRate, duration, elapsed;

    protected NFCurveMove() => onImpulse = OnAddImpulseAction;

    protected NFTransform Motion { get; private set; } = null!;

    /// <summary>An impulse has ended the move, or the moved unit is gone.</summary>
    protected bool Interrupted => Pushed || !movedLife.Alive;

    protected float SpeedRate => Motion.unit.GetDefP("speedrate", 1f);

    protected float Boost
    {
        get
        {
            var climb = MathF.Abs(Motion.speed.Y / Motion.speed.X) * byDisParamA;
            // Not MathF.Min: the slope of a unit at rest is NaN.
            return 1 + (climb < byDisParamB ? climb : byDisParamB);
        }
    }

    /// <summary>How much of the curve has been travelled.</summary>
    protected float Fraction => duration > 0 ? elapsed / duration : 1;

    bool Pushed { get; set; }

    protected void StartMove(NFTransform motion, float length)
    {
        Motion = motion;
        movedLife = motion.unit.Life;
        Pushed = false;
        baseSpeedRate = tree.GetDefP("speedrate", 1f);
        duration = length / (Evaluate(speed) * baseSpeedRate);
        elapsed = 0;
        if (getForceStop) motion.OnAddImpulse += onImpulse;
        motion.SetUseGravity(false);
        StartTicking(unit);
    }

    protected void Advance(float boost)
    {
        if (baseSpeedRate != 0) elapsed += SpeedRate / baseSpeedRate * boost * StepLength;
    }

    /// <summary>Sets the speed that covers a displacement in the next step.</summary>
    protected void Cover(Vector3 displacement)
    {
        var velocity = displacement / (SpeedRate * StepLength);
        Motion.SetTargetSpeed(velocity.X, velocity.Y);
        Motion.SetSpeed(velocity.X, velocity.Y);
    }

    protected virtual void OnPushed() { }

    protected sealed override void End()
    {
        if (!getForceStop) return;
        Motion?.OnAddImpulse -= onImpulse;
        if (!outForceStop.IsNullOrEmpty()) tree.CreateOrSetP<NFCL_CustomBool, bool>(outForceStop, Pushed);
        Pushed = false;
    }

    void OnAddImpulseAction(NFAddImpulseEvent push)
    {
        if (!push.openG || Interrupted) return;
        Pushed = true;
        OnPushed();
    }
}
