using System.Collections;

namespace Keepfall.Game;

/// <summary>The three roads. A castle part stands on every road that its rows touch, everybody else on one.</summary>
public sealed partial class CastleCoreController
{
    /// <summary>From the upper to the lower one; all searches go through them in this order.</summary>
    public readonly Dictionary<RoadType, CastleCoreRoad> castleCoreRoadDic = [];

    /// <summary>The heights between which a road lies.</summary>
    public static (float Low, float High) BandOf(RoadType road) => road switch
    {
        RoadType.上路 => (UpCenterLineY, UpLineY),
        RoadType.中路 => (DownCenterLineY, UpCenterLineY),
        _ => (DownLineY, DownCenterLineY),
    };

    public static float RoadY(RoadType road) => road switch { RoadType.上路 => road3Y, RoadType.中路 => road2Y, _ => road1Y };

    public void AddUnitToRoad(NFHarmableUnit nFharmableUnit, RoadType roadType) => castleCoreRoadDic[roadType].AddData(nFharmableUnit);

    /// <summary>The road that a unit is on; of several, the uppermost.</summary>
    public RoadType? GetUnitRoadType(NFHarmableUnit nFHarmableUnit)
    {
        foreach (var road in castleCoreRoadDic.Values)
            if (road.Find(nFHarmableUnit) is not null) return road.roadType;
        return null;
    }

    /// <summary>The living units of a side whose bodies reach in between the bounds, from left to right.</summary>
    public List<NFUnitInfo> SearchRangeUnitAtRoad(float minX, float maxX, RoadType roadType, TeamType teamType, List<NFUnitInfo>? found = null) =>
        castleCoreRoadDic[roadType].SearchRangeUnit(MathF.Min(minX, maxX), MathF.Max(minX, maxX), teamType, found);

    /// <inheritdoc cref="CastleCoreRoad.SearchNearUnit"/>
    public NFUnitInfo? SearchNealUnitAtRoad(float x, RoadType roadType, TeamType teamType) => castleCoreRoadDic[roadType].SearchNearUnit(x, teamType);

    /// <summary>Moves a unit to another road, where a walking one looks for opponents anew. False when it is on none, or there already.</summary>
    public bool ChangeUnitRoad(NFHarmableUnit nFHarmableUnit, RoadType targetRoadType)
    {
        if (GetUnitRoadType(nFHarmableUnit) is not { } from || from == targetRoadType) return false;
        if (castleCoreRoadDic[from].RemoveItem(nFHarmableUnit) is not { } item) return false;
        castleCoreRoadDic[targetRoadType].AddItem(item);
        var state = nFHarmableUnit.GetDefP(SERVANT_STATE, RoadState.Walking);
        if (state is not (RoadState.Part or RoadState.Scripted or RoadState.SceneItem or RoadState.Held))
        {
            if (state != RoadState.Rolling) item.State = RoadState.Walking;
            item.AtkTargetUnit = null;
        }
        nFHarmableUnit.Get<ICastleCoreChangeRoadType>()?.OnChangeRoaded(from, targetRoadType);
        return true;
    }

    /// <summary>Files a unit under its new side, which it has already joined. False when it can't change sides or is on no road.</summary>
    public bool ChangeUnitTeam(NFHarmableUnit nFHarmableUnit, TeamType oldTeamType, TeamType newTeamType)
    {
        if (oldTeamType == newTeamType || nFHarmableUnit.Get<ICastleCoreChangeTeam>() is null) return false;
        var changed = false;
        foreach (var road in castleCoreRoadDic.Values)
        {
            if (road.RemoveItem(nFHarmableUnit) is not { } item) continue;
            road.AddItem(item);
            changed = true;
        }
        return changed;
    }

    /// <summary>For scripts that move their unit themselves: puts its record back at its place.</summary>
    public void UpdateUnitRoadSort(NFHarmableUnit nFHarmableUnit)
    {
        if (GetUnitRoadType(nFHarmableUnit) is { } road) castleCoreRoadDic[road].UpdateSort(nFHarmableUnit);
    }

    /// <summary>The record on the uppermost road that the unit is on.</summary>
    public ItemData? GetUnitItemData(NFHarmableUnit nFHarmableUnit)
    {
        foreach (var road in castleCoreRoadDic.Values)
            if (road.Find(nFHarmableUnit) is { } item) return item;
        return null;
    }

    public ItemData[] GetUnitItemDatas(NFHarmableUnit nFHarmableUnit) =>
        [.. castleCoreRoadDic.Values.Select(road => road.Find(nFHarmableUnit)).OfType<ItemData>()];

    void InitCastleCoreRoad()
    {
        foreach (var road in (RoadType[])[RoadType.上路, RoadType.中路, RoadType.下路]) castleCoreRoadDic[road] = new(road, RoadY(road));
    }

    IEnumerator RoadMoveTask()
    {
        yield return null;
        while (true)
        {
            foreach (var road in castleCoreRoadDic.Values) road.Update();
            yield return null;
        }
    }
}
