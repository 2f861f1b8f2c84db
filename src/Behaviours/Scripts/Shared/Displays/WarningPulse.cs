namespace Keepfall.Game;

/// <summary>A red glow that pulses ever faster and deeper during the last 30 % of a unit's health or time. It never calms down again.</summary>
public sealed class WarningPulse(float lifetime)
{
    const float LastShare = .3f, MaxSpeed = 5, MinDepth = .5f, MaxRed = .6f;

    /// <summary>The phase runs from 0 to 2 in each pulse.</summary>
    const float PhasePerSecond = 3;

    float phase, depth, speed = 1, elapsed;

    /// <summary>Advances by one step of the fight clock and returns the colour to add.</summary>
    public Color Step(float damage, float maxHP)
    {
        elapsed += QelFixedUpdateManager.deltaTime;
        if (Urgency(damage, maxHP) is > 0 and var hurt)
        {
            speed = SpeedAt(hurt);
            depth = DepthAt(hurt);
        }
        if (Urgency(elapsed, lifetime) is > 0 and var late)
        {
            speed = MathF.Max(speed, SpeedAt(late));
            depth = MathF.Max(depth, DepthAt(late));
        }
        phase += QelFixedUpdateManager.deltaTime * PhasePerSecond * speed;
        if (phase >= 2) phase = 0;
        return new(MathF.Abs(phase - 1) * depth * MaxRed, 0, 0);
    }

    /// <summary>From 0, when only <see cref="LastShare"/> is left, to 1, when nothing is.</summary>
    static float Urgency(float used, float whole) => (used - (whole - LastShare * whole)) / (LastShare * whole);

    static float SpeedAt(float urgency) => Math.Clamp(MaxSpeed * urgency, 1, MaxSpeed);

    static float DepthAt(float urgency) => Math.Clamp(urgency, MinDepth, 1);
}
