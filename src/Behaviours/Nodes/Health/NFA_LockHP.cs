namespace Keepfall.Game;

/// <summary>Switches a unit's health lock and sets its health floor.</summary>
public sealed class NFA_LockHP : NFInstantAction
{
    /// <summary>Defaults to the node's own unit, also when the key holds no record.</summary>
    [NFReads<NFUnitInfo>] public string? opUnit;

    [NFParam] public bool isLockHp;

    /// <summary>Health that hits can't go below; -1 for none.</summary>
    [NFFormula] public string? lockHpValue;

    protected override void Run(object? arg)
    {
        var chosen = Read<NFUnitInfo>(opUnit) is { } record ? record.unit : unit;
        if (!unit.IsLive() || (NFHarmableUnit?)chosen.Live() is not { } target) return;
        target.lockHP = isLockHp;
        target.lockHPValue = Evaluate(lockHpValue, target.lockHPValue);
    }
}
