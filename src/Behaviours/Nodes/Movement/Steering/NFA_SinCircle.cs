using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves the node's unit along a sine wave. It never stops by itself.</summary>
public sealed class NFA_SinCircle : NFPeriodicMove
{
    /// <summary>Steers from where the unit is to the wave, or only parallel to the wave.</summary>
    public enum CalculateType { Normal, Lerp }

    /// <summary>The ramp's start speed, and the smallest acceleration that enables the ramp.</summary>
    const float Crawl = .01f;

    /// <summary>The wave starts here and runs toward the end point, and past it.</summary>
    [NFReads<Vector3>(Needed = true)] public string? startpos, endpos;

    /// <summary>Wave length and amplitude.</summary>
    [NFReads<float>(Needed = true)] public string? rateLen, rateW;

    /// <summary>The phase at the start, in radians.</summary>
    [NFFormula] public string? offset;

    /// <summary>While true, that component of the speed is zero.</summary>
    [NFReads<bool>] public string? stopX, stopY;

    /// <summary>Under <see cref="stopX"/> it keeps its horizontal speed instead.</summary>
    [NFParam] public bool stayCurrentX;

    /// <summary>A random phase instead of <see cref="offset"/>.</summary>
    [NFParam] public bool randomHudu;
    [NFParam] public CalculateType type;

    /// <summary>Definitions may set it; nothing reads it.</summary>
    [NFParam] public bool canHold;

    /// <summary>Acceleration from a crawl, at the start and after each stop.</summary>
    [NFFormula] public string? xSlowMotion;

    /// <summary>The acceleration goes on beyond the speed.</summary>
    [NFParam] public bool speedUp;

    /// <summary>Under <see cref="stopX"/> it bobs between two heights at a speed.</summary>
    [NFParam] public bool stopXUPDown;
    [NFReads<Vector2>] public string? stopXLimitY;
    [NFReads<float>] public string? stopXUpDownSpeed;

    Vector3 start, forward, across;
    Vector2 bobBand;
    float waveLength, phase, acceleration, pace, pathTime, bobSpeed;
    bool bobsDown;

    bool Ramps => MathF.Abs(acceleration) > Crawl;

    protected override void Prepare()
    {
        start = Read<Vector3>(startpos);
        forward = (Read<Vector3>(endpos) - start).Unit();
        // The amplitude points upward whichever way the unit travels.
        across = new Vector3(0, Read<float>(rateW), 0).Rotate(-VectorTool.GetAngle(forward.SetY(0), forward), Vector3.UnitZ);
        if (Speed < 0) forward = -forward;
        waveLength = Read<float>(rateLen);
        phase = randomHudu ? RandomRange(0, MathF.Tau) : Evaluate(offset);
        acceleration = Evaluate(xSlowMotion);
        pace = Ramps ? Crawl : MathF.Abs(Speed);
        pathTime = 0;
        bobsDown = false;
        bobBand = stopXUPDown ? Read<Vector2>(stopXLimitY) : default;
        bobSpeed = stopXUPDown && !stopXLimitY.IsNullOrEmpty() ? Read<float>(stopXUpDownSpeed) : 0;
    }

    protected override void Halt(NFTransform motion)
    {
        base.Halt(motion);
        if (Ramps) pace = Crawl;
    }

    protected override void Steer(NFTransform motion)
    {
        var dt = StepLength * motion.SpeedRate;
        if (dt == 0) return;
        pathTime += dt * Period;
        if (Ramps) pace += dt * Period * acceleration;
        if (!speedUp && MathF.Abs(pace) > MathF.Abs(Speed)) pace = MathF.Abs(Speed);

        // The speed holds for a whole period, so the way to the wave is spread over it.
        var velocity = type == CalculateType.Normal
            ? (SinValue(pathTime) - unit.Transform.Position) / (dt * Period)
            : (SinValue(pathTime) - SinValue(pathTime - dt)) / dt;
        if (Read<bool>(stopX)) velocity = new(stayCurrentX ? motion.targetSpeed.X : 0, velocity.Y + Bob(), 0);
        motion.SetTargetSpeed(velocity.X, Read<bool>(stopY) ? 0 : velocity.Y);
    }

    Vector3 SinValue(float time)
    {
        var waves = waveLength == 0 ? 0 : MathF.Abs(pace) * time % waveLength / waveLength;
        return start + forward * (pace * time) + across * MathF.Sin(waves * MathF.Tau + phase);
    }

    float Bob()
    {
        var height = unit.Transform.Position.Y;
        bobsDown = height > bobBand.Y || bobsDown && height >= bobBand.X;
        return bobsDown ? -bobSpeed : bobSpeed;
    }
}
