namespace Keepfall.Game;

/// <summary>Copies a value of this tree to a collecter or row value of another unit.</summary>
public sealed class NFA_SetTargetUnitPData : NFInstantAction
{
    [NFReads<object>] public string? getFromName;
    [NFReads<NFUnitInfo>] public string? targetUnitName;

    /// <summary>The name of the value on the target unit.</summary>
    [NFParam] public string? pDataName;

    /// <summary>A list or dictionary is copied one level deep instead of shared.</summary>
    [NFParam] public bool deepCopy;

    /// <summary>Creates the value on a unit that doesn't have it.</summary>
    [NFParam] public bool isForce;

    protected override void Run(object? arg)
    {
        if (pDataName.IsNullOrEmpty() || getFromName.IsNullOrEmpty() || RecordIfAny(targetUnitName)?.unit.Live() is not { } target) return;
        var value = tree.GetObjP(getFromName);
        if (!target.HasP(pDataName))
        {
            if (!isForce) return;
            if (tree.GetCollecter(getFromName)?.info is { } definition) target.collecters[pDataName] = NFCollecterBase.Create(target, definition);
            else target.info[pDataName] = value;
        }
        if (value is not null) target.SetObjP(pDataName, deepCopy ? Containers.ShallowCopy(value) : value);
    }
}
