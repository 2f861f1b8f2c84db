using System.Numerics;

namespace Keepfall.Game;

/// <summary>Reads a unit's velocity. For a unit that has no motion or is gone it writes nothing.</summary>
public sealed class NFA_GetUnitSpeed : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;
    [NFWrites<Vector3>(Needed = true)] public string? speed;

    protected override void Run(object? arg)
    {
        if (UnitAt(opUnit) is NFColliderUnit { trans: { } motion }) Write(speed, motion.speed.WithZ());
    }
}
