namespace Keepfall.Game;

/// <summary>Gives an arrow a target. Other units are left alone.</summary>
public sealed class NFA_SetTargetUnit : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit, targetUnit;

    protected override void Run(object? arg)
    {
        if (UnitAt(opUnit) is NFArrow arrow) arrow.targetUnit = UnitAt(targetUnit);
    }
}
