using System.Numerics;

namespace Keepfall.Game;

/// <summary>A segment that describes a thrown projectile.</summary>
readonly record struct AimThrow(AssistData Segment, float Speed, float Gravity)
{
    public static AimThrow Parse(AssistData segment) => new(segment, segment.Number(0), MathF.Abs(segment.Number(1)));

    /// <summary>The launch velocity of the flatter arc to the end, computed as for the <see cref="NFArrow"/> itself.</summary>
    public Vector2 Velocity(Vector2 start, Vector2 end) => MathTool.ParabolicInitSpeed(start, end, -Gravity, Speed, high: false);
}
