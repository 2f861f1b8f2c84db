namespace Keepfall.Game;

/// <summary>A building that makes soldiers. Each one goes to one of the roads that the building guards.</summary>
public sealed class StageCastleCoreFactory : UnitScript<NFStage>
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "CreateUnit" || CastleCoreController.Current is not { } mode) return;
        if (tree.GetP<NFUnitInfo>("创建的单位") is not { } made || NFUnitInfoTools.CheckNoneOrDes(made) || made.unit is not NFServant soldier) return;
        var roads = GetCurrentPath();
        mode.AddUnitToRoad(soldier, roads.Length > 0 ? roads[Rng.Range(0, roads.Length)] : CastleCoreController.RoadType.中路);
    }

    CastleCoreController.RoadType[] GetCurrentPath() =>
        [.. (CastleCoreController.PagesOf(unit.GetInfo()!) ?? []).Select(CastleCoreController.RoadOf).Distinct()];
}
