using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves the node's unit up or down until it is inside a band of heights.</summary>
public sealed class NFA_MoveToLimitUnitY : NFPeriodicMove
{
    /// <summary>The lower and the upper height.</summary>
    [NFReads<Vector2>(Needed = true)] public string? limitY;

    /// <summary>Narrows the band at both edges.</summary>
    [NFReads<float>] public string? offsetY;

    Vector2 band;

    protected override void Prepare() => band = Read<Vector2>(limitY) + new Vector2(1, -1) * Read<float>(offsetY);

    protected override void Steer(NFTransform motion)
    {
        var height = unit.Transform.Position.Y;
        var direction = height < band.X ? 1 : height > band.Y ? -1 : 0;
        motion.SetTargetSpeed(0, direction * Speed);
        if (direction == 0) MyStop();
    }
}
