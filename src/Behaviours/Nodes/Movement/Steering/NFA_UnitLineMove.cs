using System.Numerics;

namespace Keepfall.Game;

/// <summary>Drives a unit in a direction at a random speed for a time. The unit keeps its target speed afterwards.</summary>
public sealed class NFA_UnitLineMove : NFTimedAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    /// <summary>Its length multiplies the speed.</summary>
    [NFReads<Vector3>(Needed = true)] public string? dir;

    /// <summary>Lowest and highest speed.</summary>
    [NFParam] public Vector2 randomSpeed;
    [NFReads<float>(Needed = true)] public string? time;

    NFTransform? motion;
    Vector3 velocity;
    float timeLeft;

    protected override void Begin()
    {
        motion = UnitAt(opUnit)?.trans;
        velocity = Read<Vector3>(dir) * RandomRange(randomSpeed.X, randomSpeed.Y);
        timeLeft = Read<float>(time);
        if (motion is not null && timeLeft > 0) StartTicking(motion.unit);
        else MyStop();
    }

    protected override void Tick()
    {
        timeLeft -= StepLength;
        motion!.SetTargetSpeed(velocity.X, velocity.Y);
        if (timeLeft <= 0) MyStop();
    }
}
