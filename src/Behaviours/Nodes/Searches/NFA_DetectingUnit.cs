using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lists the units whose colliders touch an area. It finds only what the collider of the searching unit may touch.</summary>
public sealed partial class NFA_DetectingUnit : NFAreaSearchAction
{
    public enum DetectingType { 矩形, 扇形, 自身碰撞盒 }

    public enum DisOrderType { 不使用距离排序, 从近到远, 从远到近 }

    /// <summary>The searching unit; defaults to the node's own.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitName;
    [NFParam] public DetectingType detectingType;

    /// <summary>The ends of the box; the apex of the sector and the middle of its rim.</summary>
    [NFReads<Vector3>] public string? startPos, endPos;

    /// <summary>The width of the box; the sector's whole angle in degrees.</summary>
    [NFFormula] public string? data;

    [NFParam] public bool ignoreMiddleUnit, ignoreDestroy;
    [NFReads<List<NFUnitInfo>>] public string? ingoreUnitList;

    [NFParam] public bool useOrderRule;
    [NFParam] public DisOrderType disOrderType;
    [NFParam] public TypeOrderUse typeOrderUse;

    /// <summary>Kinds listed later go first. Those not listed rank as 无.</summary>
    [NFParam] public List<TypeOrderType> typeOrderTypes = [];

    /// <summary>Orders units of one kind.</summary>
    [NFParam] public List<string> tagOrderType = [];

    /// <summary>The order with the higher priority decides and the other breaks its ties; with equal ones the kinds decide.</summary>
    [NFParam] public int disOrderPriority, typeOrderPriority;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(targetUnitName) is not { } target || resultList.IsNullOrEmpty()) return;
        var found = FilterUnit(Detect(target), target.GetInfo()!);
        Write(resultList, useOrderRule ? Ordered(found, target.GetInfo()!) : found);
    }

    List<NFUnit> Detect(NFUnit target)
    {
        if (detectingType == DetectingType.自身碰撞盒) return CheckCollider(target);
        var (start, end) = (Read<Vector3>(startPos).XY(), Read<Vector3>(endPos).XY());
        var way = end - start;
        return detectingType switch
        {
            DetectingType.矩形 => Check矩形(start, end, width: Evaluate(data), way.Length(), VectorTool.GetAngle(way, Vector2.UnitX), ColliderOf(target).filter),
            DetectingType.扇形 => Check扇形(start, circle: way.Length(), angle: Evaluate(data) / 2, way, ColliderOf(target).filter),
            _ => [],
        };
    }

    List<NFUnitInfo> FilterUnit(List<NFUnit> touched, NFUnitInfo searcher)
    {
        var ignored = Read<List<NFUnitInfo>>(ingoreUnitList);
        List<NFUnitInfo> kept = [];
        foreach (var other in touched)
        {
            if (other.GetInfo() is not { } record || !IsOfWantedKind(other) || !IsOfWantedSide(other, searcher.teamType)) continue;
            if (PassesTags(record) && ignored?.Contains(record) != true && !(ignoreDestroy && record.destroyed)) kept.Add(record);
        }
        return kept;
    }

    bool IsOfWantedKind(NFUnit other) => other switch
    {
        NFRole or NFEnemy => types.Contains(UnitType.英雄),
        NFServant => types.Contains(UnitType.召唤物),
        NFStage => types.Contains(UnitType.城堡),
        NFArrow => types.Contains(UnitType.箭矢),
        _ => false,
    };

    bool IsOfWantedSide(NFUnit other, TeamType own)
    {
        if (other.team?.type == own) return teams.Contains(UnitTeam.我方);
        var invulnerable = other is NFServant && other.HasCollecter("getharm") && other.GetP<float>("getharm") == 0;
        return teams.Contains(UnitTeam.敌方) && !invulnerable && !(ignoreMiddleUnit && other.team?.type == TeamType.Middle);
    }

    List<NFUnitInfo> Ordered(List<NFUnitInfo> found, NFUnitInfo origin) => UnitOrder.Sorted(found, (a, b) => disOrderPriority > typeOrderPriority
        ? UnitOrder.Then(ByDistance(a, b, origin), ByKind(a, b))
        : UnitOrder.Then(ByKind(a, b), ByDistance(a, b, origin)));

    int ByDistance(NFUnitInfo a, NFUnitInfo b, NFUnitInfo origin)
    {
        var farther = UnitOrder.HeartDistance(a, origin).CompareTo(UnitOrder.HeartDistance(b, origin));
        return disOrderType switch { DisOrderType.从近到远 => -farther, DisOrderType.从远到近 => farther, _ => 0 };
    }

    int ByKind(NFUnitInfo a, NFUnitInfo b) =>
        typeOrderUse == TypeOrderUse.使用类型排序 ? UnitOrder.Then(Rank(a).CompareTo(Rank(b)), UnitOrder.ByTags(a, b, tagOrderType)) : 0;

    int Rank(NFUnitInfo record) => typeOrderTypes.IndexOf(UnitOrder.KindOf(record)) is >= 0 and var rank ? rank : typeOrderTypes.IndexOf(TypeOrderType.无);
}
