namespace Keepfall.Game;

/// <summary>Lists the units of some kinds and sides, at any distance. The node's own unit isn't left out.</summary>
public sealed class NFA_GetUnitList : NFInstantAction
{
    public enum UnitTypes { 投掷物, 砖块, 英雄, 召唤物, 范围物体, BUFF }

    public enum BelongType { 己方, 敌方, 左侧阵营 = 10, 右侧阵营, 中立阵营 }

    public enum RangeType { 全场, 己方半场, 对方半场 }

    public enum OrderType { 不使用常规排序, 距离_从近到远, 距离_从远到近, 血量_从小到大, 血量_从大到小 }

    /// <summary>A list to search instead of the sides. With both 己方 and 敌方 wanted, nothing in it passes.</summary>
    [NFReads<List<NFUnitInfo>>] public string? searchUnitList;
    [NFParam] public List<UnitTypes> searchUnitTypes = [];
    [NFParam] public List<BelongType> searchBelongTypes = [];

    /// <summary>The halves are those of the camera's view, split at its centre.</summary>
    [NFParam] public RangeType searchRangeType;

    /// <summary>A unit needs one of the first and none of the second. Units without any tag, and heroes taken from the sides, always pass.</summary>
    [NFParam] public List<string> searchTags = [], searchNoTags = [];

    [NFParam] public bool useOrderRule;
    [NFParam] public OrderType defaultOrderType;

    /// <summary>The unit that distances are measured from; defaults to the node's own.</summary>
    [NFReads<NFUnitInfo>] public string? defaultOrderCompareUnit;
    [NFParam] public TypeOrderUse typeOrderUse;

    /// <summary>Kinds listed earlier go first.</summary>
    [NFParam] public List<TypeOrderType> typeOrderTypes = [];

    /// <summary>Orders units of one kind.</summary>
    [NFParam] public List<string> tagOrderType = [];

    /// <summary>The order with the higher priority decides; with equal ones the kinds do.</summary>
    [NFParam] public int defaultOrderPriority, typeOrderPriority;

    [NFWrites<List<NFUnitInfo>>(Needed = true)] public string? unitNames;

    protected override void Run(object? arg)
    {
        var found = searchUnitList.IsNullOrEmpty() ? FromSides() : Read<List<NFUnitInfo>>(searchUnitList)?.FindAll(IsWanted) ?? [];
        if (searchRangeType != RangeType.全场 && NFCamera.current is { } camera) KeepHalf(found, camera.cameraRange);
        Write(unitNames, useOrderRule && found.Count > 0 ? Ordered(found) : found);
    }

    /// <summary>Heroes first, then what can be harmed, then areas, then buffs.</summary>
    List<NFUnitInfo> FromSides()
    {
        List<NFUnitInfo> found = [];
        Gather(found, UnitTypes.英雄);
        Gather(found, UnitTypes.投掷物, UnitTypes.砖块, UnitTypes.召唤物);
        Gather(found, UnitTypes.范围物体);
        Gather(found, UnitTypes.BUFF);
        return found;
    }

    void Gather(List<NFUnitInfo> found, params ReadOnlySpan<UnitTypes> kinds)
    {
        foreach (var belong in searchBelongTypes)
            foreach (var kind in searchUnitTypes)
            {
                if (!kinds.Contains(kind)) continue;
                foreach (var member in UnitsOf(Sides(belong, kind), kind))
                    if (member.IsSearchable && member.GetInfo() is { } record && (kind == UnitTypes.英雄 || PassesTags(record))) found.Add(record);
            }
    }

    NFTeam[] Sides(BelongType belong, UnitTypes kind)
    {
        if (belong == BelongType.敌方 && kind is not (UnitTypes.范围物体 or UnitTypes.BUFF)) return unit.team?.GetOtherTeams() ?? [];
        var side = belong switch
        {
            BelongType.己方 => unit.team,
            BelongType.敌方 => unit.team?.other,
            BelongType.左侧阵营 => NFFight.current?.teamL,
            BelongType.右侧阵营 => NFFight.current?.teamR,
            BelongType.中立阵营 => NFFight.current?.teamM,
            _ => null,
        };
        return side is null ? [] : [side];
    }

    static IEnumerable<NFUnit> UnitsOf(NFTeam[] sides, UnitTypes kind) => kind switch
    {
        UnitTypes.投掷物 => sides.SelectMany(static side => side.arrows),
        UnitTypes.砖块 => sides.SelectMany(static side => side.stages),
        UnitTypes.英雄 => sides.SelectMany(static side => side.roles).Concat(sides.SelectMany(static side => side.enemys)),
        UnitTypes.召唤物 => sides.SelectMany(static side => side.servants),
        UnitTypes.范围物体 => sides.SelectMany(static side => side.rangeitems),
        _ => sides.SelectMany(static side => side.buffs),
    };

    bool IsWanted(NFUnitInfo? record)
    {
        if (record is null || searchBelongTypes.Contains(record.teamType == unit.team?.type ? BelongType.敌方 : BelongType.己方)) return false;
        UnitTypes? kind = UnitOrder.KindOf(record) switch
        {
            TypeOrderType.箭矢 => UnitTypes.投掷物,
            TypeOrderType.城堡组件 => UnitTypes.砖块,
            TypeOrderType.英雄 => UnitTypes.英雄,
            TypeOrderType.召唤物 => UnitTypes.召唤物,
            TypeOrderType.范围物体 => UnitTypes.范围物体,
            TypeOrderType.Buff => UnitTypes.BUFF,
            _ => record.type == typeof(NFEnemy) ? UnitTypes.英雄 : null,
        };
        return kind is not null && searchUnitTypes.Contains(kind.Value) && PassesTags(record);
    }

    bool PassesTags(NFUnitInfo record) =>
        record.tags is not { Count: > 0 } tags || !tags.HasTags(searchNoTags) && (searchTags.Count == 0 || tags.HasTags(searchTags));

    void KeepHalf(List<NFUnitInfo> found, Area view)
    {
        var left = (unit.team?.type, searchRangeType) is (TeamType.Left, RangeType.己方半场) or (TeamType.Right, RangeType.对方半场);
        var half = view with { X = left ? view.X : view.Center.X, Width = view.Width / 2 };
        found.RemoveAll(record => !half.Contains(record.heartPosition.XY()));
    }

    List<NFUnitInfo> Ordered(List<NFUnitInfo> found)
    {
        var origin = RecordAtOrOwn(defaultOrderCompareUnit) ?? unit.GetInfo()!;
        return UnitOrder.Sorted(found, (a, b) => typeOrderPriority >= defaultOrderPriority
            ? UnitOrder.Then(ByKind(a, b), ByMeasure(a, b, origin))
            : UnitOrder.Then(ByMeasure(a, b, origin), ByKind(a, b)));
    }

    /// <summary>Never reports a tie, so when this order has priority the kinds are ignored.</summary>
    int ByMeasure(NFUnitInfo a, NFUnitInfo b, NFUnitInfo origin) => defaultOrderType switch
    {
        OrderType.距离_从近到远 => UnitOrder.HeartDistance(a, origin) < UnitOrder.HeartDistance(b, origin) ? 1 : -1,
        OrderType.距离_从远到近 => UnitOrder.HeartDistance(a, origin) > UnitOrder.HeartDistance(b, origin) ? 1 : -1,
        OrderType.血量_从小到大 => Health(a) < Health(b) ? 1 : -1,
        OrderType.血量_从大到小 => Health(a) > Health(b) ? 1 : -1,
        _ => 0,
    };

    int ByKind(NFUnitInfo a, NFUnitInfo b) =>
        typeOrderUse == TypeOrderUse.使用类型排序 ? UnitOrder.Then(Rank(b).CompareTo(Rank(a)), UnitOrder.ByTags(a, b, tagOrderType)) : 0;

    int Rank(NFUnitInfo record) => typeOrderTypes.IndexOf(UnitOrder.KindOf(record)) is >= 0 and var rank ? rank : int.MaxValue;

    static float Health(NFUnitInfo record) => (record.unit as NFHarmableUnit)?.hp ?? 0;
}
