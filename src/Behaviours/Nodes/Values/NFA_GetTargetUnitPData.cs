namespace Keepfall.Game;

/// <summary>Copies a collecter or row value of another unit into this tree.</summary>
public sealed class NFA_GetTargetUnitPData : NFInstantAction
{
    const int HighestLevel = 16;

    [NFReads<NFUnitInfo>] public string? targetUnitName;

    /// <summary>The name of the value on the target unit.</summary>
    [NFParam] public string pDataName = "";
    [NFWrites<object>] public string? setToName;

    /// <summary>Receives whether a value was copied.</summary>
    [NFWrites<bool>] public string? hasP;

    /// <summary>A list or dictionary is copied one level deep instead of shared.</summary>
    [NFParam] public bool deepCopy;

    /// <summary>Reads the value without its status modifiers.</summary>
    [NFParam] public bool useBaseData;

    /// <summary>Divides a float by the factor of the unit's level.</summary>
    [NFParam] public bool ignoreLevel;

    protected override void Run(object? arg) => Write(hasP, Store());

    bool Store()
    {
        if (RecordIfAny(targetUnitName)?.unit.Live() is not { } target || !target.HasP(pDataName)) return false;
        if (target.GetObjP(pDataName, useBaseData) is not { } value || setToName.IsNullOrEmpty()) return false;
        if (ignoreLevel && value is float number) value = number / LevelFactor(target);
        tree.SetObjP(setToName, deepCopy ? Containers.ShallowCopy(value) : value);
        return true;
    }

    static float LevelFactor(NFUnit target)
    {
        var quality = NFUnitInfo.OwnerRow(target.info.GetVal("depend", 0), target.info.GetVal("dependcastle", 0))?.GetVal("quality", 0) ?? 0;
        return GamePara.GetUnitLvUpParams(quality) is [_, ..] factors ? factors[Math.Clamp(target.unitLevel, 1, Math.Min(HighestLevel, factors.Count)) - 1] : 1;
    }
}
