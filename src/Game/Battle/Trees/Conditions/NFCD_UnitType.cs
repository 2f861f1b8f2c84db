/*
 * Filters a unit by kind, then by required tags, then by forbidden tags, and all three must pass.
 * KindOf gives a unit its one general kind, while IsListedStage lets a stage also match by finer
 * kinds.
 */
namespace Keepfall.Game;

/// <summary>A unit is of certain kinds and has certain tags.</summary>
public sealed class NFCD_UnitType : NFCondition
{
    public enum UnitTypes
    {
        投掷物,
        BUFF,
        砖块,
        英雄,
        召唤物,
        范围物体,
        基础单位,
        地面 = 20,
        可站立砖块,
        不可站立斩块,
    }

    public enum MyOperation
    {
        包含,
        不包含,
    }

    [NFReads<NFUnitInfo>(Needed = true)] public string? unitName;
    [NFParam] public MyOperation opera;
    [NFParam] public List<UnitTypes> unitTypes = [];

    /// <summary>The unit must have one of these tags; empty for any.</summary>
    [NFParam] public List<string> containsTags = [];

    /// <summary>The unit must have none of these tags.</summary>
    [NFParam] public List<string> ignoreTags = [];

    /// <summary>
    /// No unit gives false. With an empty unitTypes, 包含 rejects every unit and 不包含 accepts every
    /// kind. A unit without tags fails a non-empty containsTags but passes ignoreTags.
    /// </summary>
    public override bool GetResult() =>
        UnitOf(unitName) is { } target
        && opera switch { MyOperation.包含 => IsListed(target), MyOperation.不包含 => !IsListed(target), _ => true }
        && (containsTags.Count == 0 || target.tags?.HasTags(containsTags) == true)
        && target.tags?.HasTags(ignoreTags) != true;

    bool IsListed(NFUnit target) => unitTypes.Contains(KindOf(target)) || target is NFStage stage && IsListedStage(stage);

    /// <summary>
    /// A stage in its team's downs with canStand set matches 砖块, 可站立砖块 or 地面, so 不包含 rejects it if
    /// any of these is listed.
    /// </summary>
    bool IsListedStage(NFStage stage) =>
        unitTypes.Contains(stage.canStand ? UnitTypes.可站立砖块 : UnitTypes.不可站立斩块)
        || unitTypes.Contains(UnitTypes.地面) && stage.team?.downs.Contains(stage) == true;

    static UnitTypes KindOf(NFUnit target) => target switch
    {
        NFArrow => UnitTypes.投掷物,
        NFBuff => UnitTypes.BUFF,
        NFStage => UnitTypes.砖块,
        NFRole or NFEnemy => UnitTypes.英雄,
        NFServant => UnitTypes.召唤物,
        NFRangeItem => UnitTypes.范围物体,
        _ => UnitTypes.基础单位,
    };
}
