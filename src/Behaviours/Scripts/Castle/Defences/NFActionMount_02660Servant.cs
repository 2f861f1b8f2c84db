namespace Keepfall.Game;

/// <summary>The barrier generator: a beam runs from it to its barrier for as long as that stands.</summary>
public sealed class NFActionMount_02660Servant : MachineScript
{
    /// <summary>The beam; its x scale is its length.</summary>
    public SceneObject? particalObj;

    Action? unlink;

    protected override string AttackNotice => "attack";

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        if (name != "attack" || Need<NFUnitInfo>(tree, "创建护盾") is not { unit: { } barrier } record) return;
        unlink?.Invoke();
        if (particalObj?.Transform is { } beam) beam.LocalScale = beam.LocalScale with { X = MathF.Abs(unit.AttPos.Position.X - record.heartPosition.X) };
        unlink = While(barrier, () => particalObj?.Active = true, TargetDestroy);
        if (barrier is NFHarmableUnit wall && NFFight.current?.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE) BlockRoads(wall);
    }

    void TargetDestroy()
    {
        try
        {
            particalObj.Live()?.Active = false;
        }
        catch (Exception e)
        {
            Log.Error($"屏障生成器出现问题:{e}");
        }
    }

    /// <summary>In the castle challenge the barrier stops whoever walks on the roads that its generator's rows touch.</summary>
    void BlockRoads(NFHarmableUnit barrier)
    {
        const int TopOfLower = 4, BottomOfUpper = 10;
        if (CastleCoreController.Current is not { } roads) return;
        if (NFMap.current?.loadL.pluginToStagePageDic.GetValueOrDefault(unit.GetInfo()!) is not { } pages) return;
        var (below, above) = (pages.Min(static page => page.y) - 1, pages.Max(static page => page.y) + 1);
        barrier.CreateOrSetP<NFCL_CustomFloat, float>("servant_castle_round", .5f);
        barrier.CreateOrSetP<NFCL_CustomInt, int>("servant_castle_state", 3);
        if (below <= TopOfLower) roads.AddUnitToRoad(barrier, CastleCoreController.RoadType.下路);
        if (above >= BottomOfUpper) roads.AddUnitToRoad(barrier, CastleCoreController.RoadType.上路);
        if (above > TopOfLower && below < BottomOfUpper) roads.AddUnitToRoad(barrier, CastleCoreController.RoadType.中路);
    }
}
