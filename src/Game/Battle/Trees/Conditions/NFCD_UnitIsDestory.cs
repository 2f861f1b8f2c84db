namespace Keepfall.Game;

/// <summary>A unit is destroyed, or the value holds none.</summary>
public sealed class NFCD_UnitIsDestory : NFCondition
{
    [NFReads<NFUnitInfo>] public string? targetUnit;

    /// <summary>Hidden units count as gone.</summary>
    [NFParam] public bool checkHidden;

    public override bool GetResult() => Record is not { destroyed: false } record || checkHidden && record.hidden || !record.unit.IsLive();

    NFUnitInfo? Record => targetUnit.IsNullOrEmpty() ? null
        : (nfActionTree.GetCollecter(targetUnit) is { } value ? value.GetObjVal(noSec: false) : nfActionTree.blackboard[targetUnit]) as NFUnitInfo;
}
