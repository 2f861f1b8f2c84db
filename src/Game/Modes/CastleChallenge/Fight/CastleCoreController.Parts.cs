using System.Collections;

namespace Keepfall.Game;

/// <summary>Keeps every castle part on the roads that its rows guard, and lets the parts sleep while there is nobody to fight.</summary>
public sealed partial class CastleCoreController
{
    public const string PartTag = "城堡插件";

    /// <summary>The tag of parts that also work while no monster is alive.</summary>
    const string NeverSleeps = "忽略PVE无怪暂停";

    /// <summary>The tag of parts whose end costs no star.</summary>
    public const string NotCounted = "不计入损毁";

    /// <summary>Property of a machine: seconds since its last attack.</summary>
    const string Cooled = "冷却时间";

    /// <summary>Rows of the castle's grid that guard one road.</summary>
    const int RowsOfRoad = 5;

    /// <summary>The castle parts that stand, in the order in which they were built.</summary>
    readonly List<NFUnit> currentCastles = [];

    /// <summary>Castle parts that monsters have destroyed.</summary>
    [RunTime] public int castleKillCount { get; private set; }

    /// <summary>The road that a cell of the castle guards.</summary>
    public static RoadType RoadOf(NStagePage page) => (RoadType)(page.y / RowsOfRoad);

    /// <summary>The cells that a part takes; null when it isn't built into a castle.</summary>
    public static List<NStagePage>? PagesOf(NFUnitInfo part)
    {
        var castle = part.teamType == TeamType.Left ? NFMap.current!.loadL : NFMap.current!.loadR;
        return castle.unitToStagePagesDic.GetValueOrDefault(part) ?? castle.pluginToStagePageDic.GetValueOrDefault(part);
    }

    void CheckUnitCreateAndSetRunningState(NFFight fight)
    {
        fight.OnCreateUnit += NFFight_OnCreateUnit;
        // On the fight, because the pause mustn't hold it.
        fight.StartQelTask(CheckSceneEmenySetCastleRunningTask());
    }

    void NFFight_OnCreateUnit(NFUnitInfo nFUnitInfo)
    {
        if (nFUnitInfo.unit.Live() is not NFHarmableUnit unit || unit is not (NFServant or NFStage)) return;
        UseOwnTiming(unit);
        // In duels only machines have the tag. Here walls are parts like all others.
        if (NFCastleItemConfig.GetConfigByTemplateId(unit.templateId!, canNull: true) is not null) unit.AddTag(PartTag);
        if (!unit.tags!.HasTag(PartTag)) return;

        currentCastles.Add(unit);
        if (currentEnemys.Count == 0) Sleep(unit, true);
        var tracking = this.StartQelTask(CheckCastleAddedTask(nFUnitInfo));
        unit.OnMyDestroy += Destroyed;

        void Destroyed(NFDestroyEvent? e)
        {
            unit.OnMyDestroy -= Destroyed;
            if (e?.tags.HasTag("拆除") != true && e?.target?.tags?.HasTag(NotCounted) != true) castleKillCount++;
            currentCastles.Remove(unit);
            tracking?.Stop();
        }
    }

    /// <summary>Machines attack at other intervals here than in duels. Units without such intervals keep their ordinary ones.</summary>
    static void UseOwnTiming(NFUnit unit)
    {
        if (!unit.HasP("eachtimeinterval_castlecore")) return;
        var first = unit.GetP<float>("startinterval_castlecore");
        var each = unit.GetP<float>("eachtimeinterval_castlecore");
        unit.CreateOrSetP<NFCL_CustomFloat, float>("startinterval", first);
        unit.CreateOrSetP<NFCL_CustomFloat, float>("eachtimeinterval", each);
        if (unit.HasP(Cooled)) unit.SetP(Cooled, each - first);
    }

    static void Sleep(NFUnit part, bool on)
    {
        if (!part.tags!.HasTag(NeverSleeps)) NFFight.Override(part, on, NFUnit.StatusType.STOPLOGIC);
    }

    IEnumerator CheckCastleAddedTask(NFUnitInfo unitInfo)
    {
        yield return null;
        if (NFUnitInfoTools.CheckNoneOrDes(unitInfo) || unitInfo.unit is not NFHarmableUnit unit || PagesOf(unitInfo) is not { } pages) yield break;

        var edge = unitInfo.teamType switch
        {
            TeamType.Left => pages.Max(static page => page.parentTrans!.Position.X) + 1,
            TeamType.Right => pages.Min(static page => page.parentTrans!.Position.X) - 1,
            _ => pages.Min(static page => page.parentTrans!.Position.X),
        };
        unit.CreateOrSetP<NFCL_CustomFloat, float>(SERVANT_Unit_ROUND, MathF.Abs(unit.Transform.Position.X - edge));
        unit.CreateOrSetP<NFCL_CustomInt, int>(SERVANT_STATE, RoadState.Part);
        HashSet<RoadType> roads = [];
        while (!NFUnitInfoTools.CheckNoneOrDes(unitInfo))
        {
            if (CheckYList(roads, pages))
            {
                foreach (var road in castleCoreRoadDic.Values)
                {
                    road.RemoveItem(unit);
                    if (roads.Contains(road.roadType)) road.AddData(unit);
                }
            }
            yield return null;
        }
    }

    /// <summary>Brings a part's roads up to date with its rows, which change when it falls. True when they were others before.</summary>
    static bool CheckYList(HashSet<RoadType> roads, List<NStagePage> pages)
    {
        var changed = false;
        for (var road = RoadType.下路; road <= RoadType.上路; road++)
        {
            var guards = false;
            foreach (var page in pages) guards |= RoadOf(page) == road;
            changed |= guards ? roads.Add(road) : roads.Remove(road);
        }
        return changed;
    }

    IEnumerator CheckSceneEmenySetCastleRunningTask()
    {
        var stopping = true;
        while (this.IsLive())
        {
            if (stopping != (currentEnemys.Count == 0))
            {
                stopping = !stopping;
                foreach (var part in currentCastles) Sleep(part, stopping);
            }
            yield return null;
        }
    }
}
