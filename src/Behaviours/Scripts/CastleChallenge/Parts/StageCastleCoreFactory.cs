namespace Keepfall.Game;

/// <summary>A building that makes soldiers. Each one goes to one of its roads, by chance.</summary>
public sealed class StageCastleCoreFactory : UnitScript<NFStage>
{
    public static void SendToRoad(NFUnit building, NFServant soldier)
    {
        if (CastleCoreController.Current is not { } mode) return;
        var roads = (CastleCoreController.PagesOf(building.GetInfo()!) ?? []).Select(CastleCoreController.RoadOf).Distinct();
        mode.AddUnitToRoad(soldier, roads.DefaultIfEmpty(CastleCoreController.RoadType.中路).ToList().GetRandom());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "CreateUnit" && tree.GetP<NFUnitInfo>("创建的单位") is { destroyed: false, unit: NFServant soldier }) SendToRoad(unit, soldier);
    }
}
