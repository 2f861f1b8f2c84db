namespace Keepfall.Game;

/// <summary>Sets a projectile's target unit. Does nothing to other units.</summary>
public sealed class NFA_SetTargetUnit : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit, targetUnit;

    protected override void Run(object? arg)
    {
        if (UnitAt(opUnit) is NFArrow arrow) arrow.targetUnit = UnitAt(targetUnit);
    }
}
