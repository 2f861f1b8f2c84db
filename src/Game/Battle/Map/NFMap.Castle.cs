/*
 * Turns one side's map and saved layout into a standing castle and readies the team for it.
 * NewCreateMap starts the map and places the hero marker, then lays only the ground if the map has
 * no offsetTrans, or else lets BuildCastle load what the fight type and side call for. The default
 * way lays ground and base cells first, then the parts that pass the rules, then the supports.
 * Parts draw their ids from a counter shared by both castles, so the order of building decides
 * which id a part gets.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Builds one side's castle.</summary>
public sealed partial class NFMap
{
    /// <summary>The cells of the base.</summary>
    static readonly List<(int X, int Y)> nullStepKVPs =
        [.. from y in Enumerable.Range(0, CastleRules.BaseRows) from x in Enumerable.Range(0, CastleRules.BaseColumns) select (x, y)];

    /// <param name="mapName">Empty takes the castle map that is under <paramref name="parent"/> already.</param>
    /// <param name="skin_id">The pedestal's skin; 0 is the default one.</param>
    public LoadMap NewCreateMap(
        string mapName, Transform parent, NFTeam team, int castleLv,
        IReadOnlyList<PlacedPart>? stageHts, FightDataStruct.CastleItem[]? casltLevelHS, int skin_id)
    {
        var map = mapName.Length == 0 ? parent.Object.FindBelow<LoadMap>()! : FResTool.GetMap(mapName, parent);
        map.MyStart(castleLv, team, casltLevelHS, skin_id == 0 ? GamePara.GetDefaultPedestalSkin() : skin_id);
        // Without a hero marker the map is returned as started: no ground, no castle, no stage
        // checks and no move range.
        if (map.roleCreatePos is not { } start) return map;
        team.rolePos = start.Transform;
        team.rolePosition = start.Transform.Position;

        if (map.offsetTrans is null) CreateGround(map);
        else BuildCastle(map, stageHts ?? [], start.Transform);
        team.StartCheckStageAction();
        team.StartCheckStageRepair();
        // The box only marks the range, so its bounds are read before it is destroyed.
        var range = map.Get<BoxShape>()!;
        team.moveRange = range.Bounds;
        range.DestroyNow();
        return map;
    }

    /// <summary>
    /// The page, plugin and layer passes follow the loading, so they see the map as the layout left
    /// it.
    /// </summary>
    void BuildCastle(LoadMap map, IReadOnlyList<PlacedPart> layout, Transform start)
    {
        LoadForMode(map, layout);
        foreach (var page in map.Pages) page.SetFollow();
        foreach (var plugin in map.pluginToStagePageDic.Keys) map.SetPluginPage(plugin);
        map.SetAllTargetLayer();

        // Heroes are children of the marker; this keeps their size.
        var size = FightType == GamePara.FIGHT_TYPE_CASTLE_CORE ? CastleSize_Core : CastleSize;
        // The two scales cancel out: 1 / 1.56 is about 0.64 for the map, and 0.64 * 1.56 is 1
        // again at the marker.
        map.Transform.LocalScale = new Vector3(1 / size);
        start.LocalScale = new Vector3(size);
    }

    /// <summary>
    /// Sides that no special case names, such as the left one of a cooperation fight, get the
    /// default castle with ground.
    /// </summary>
    void LoadForMode(LoadMap map, IReadOnlyList<PlacedPart> layout)
    {
        switch (FightType, map.team.type)
        {
            case (GamePara.FIGHT_TYPE_CASTLE_CORE, _):
                map.HiddenDiZuo();
                break;
            case (GamePara.FIGHT_TYPE_DoubleCooperation_PVE, TeamType.Right):
                CreateGround(map);
                // The ground's stages are tagged once they exist; the layout isn't used here.
                foreach (var stage in map.team.stages) stage.AddTag(NFFight.UnsearchableTag);
                map.HiddenDiZuo();
                break;
            case (GamePara.FIGHT_TYPE_BIGMAP_CASTLE or GamePara.FIGHT_TYPE_BIGMAP_MONSTER, TeamType.Right):
                DefaultLoadCastle(map, layout, withGround: false);
                // Only stages of the base become unsearchable; the layout's other parts can still
                // be found.
                foreach (var stage in map.team.stages.Where(stage => stage.tags?.HasTag(BaseTag) == true)) stage.AddTag(NFFight.UnsearchableTag);
                map.HiddenDiZuo();
                map.bank?.Create(map.pedestal_parent?.Object);
                break;
            case (GamePara.FIGHT_TYPE_DoubleCooperation_PVE or GamePara.FIGHT_TYPE_BIGMAP_CASTLE or GamePara.FIGHT_TYPE_BIGMAP_MONSTER, TeamType.Middle):
                break;
            default:
                DefaultLoadCastle(map, layout, withGround: true);
                break;
        }
    }

    void DefaultLoadCastle(LoadMap map, IReadOnlyList<PlacedPart> layout, bool withGround)
    {
        var baseCells = withGround ? Setup?.BaseCells ?? nullStepKVPs : [];
        if (withGround) CreateGround(map);
        foreach (var (x, y) in baseCells)
        {
            map.InitNStagePages(x, y, hasTmp: false);
            map.PageAt(x, y)?.nullStep = true;
            map.PageAt(x, y)?.UpdateType();
        }
        // This compares references: only the standard list itself counts as a base, not the
        // setup's own cells, even if equal, nor the empty list without ground.
        foreach (var part in Buildable(map, layout, hasBase: baseCells == nullStepKVPs))
        {
            // The config can be taken as present because Buildable has left out unknown parts. Ids
            // are drawn in layout order.
            var unit = map.CreateUnit(part.X, part.Y, NFCastleItemConfig.GetConfig(part.Id)!, GetStageID(), part.Skin, hasTemp: false);
            if (part.HasExt) map.CreateExtUnit(part.Ext, part.ExtSkin, unit, part.ExtCell.X, part.ExtCell.Y);
        }
        CreateSupports(map, withGround);
    }

    /// <summary>Leaves out what can't be built, with a log line each. A part that only lacks support is built, and falls.</summary>
    static List<PlacedPart> Buildable(LoadMap map, IReadOnlyList<PlacedPart> layout, bool hasBase)
    {
        var rules = CastleRules.Of(GamePara.castle_parts.Values) with { Columns = LoadMap.NCWidth, Rows = LoadMap.NCHeight, HasBase = hasBase };
        List<CastleFault> faults = [];
        // Fills faults with the reasons for what it leaves out; unsupported parts stay in, so
        // Check looks for them afterwards.
        var parts = rules.Buildable(layout, faults);
        foreach (var fault in faults)
            Log.Error(fault.Broken == CastleFault.Rule.UnknownPart ? LoadMap.UnknownPartText(fault.Part.Id) : $"{map.team.type} castle: {fault}");
        // Only a warning: a guild war's castle may have been saved in the middle of a fall.
        foreach (var fault in rules.Check(parts).Where(fault => fault.Broken == CastleFault.Rule.Unsupported)) Log.Warning($"{map.team.type} castle: {fault}");
        return parts;
    }

    static void CreateGround(LoadMap map)
    {
        foreach (var group in map.stages)
            foreach (var cell in group.stageCells) cell.FightStart(group.Transform, map.mapLevel, map.team, map);
    }

    /// <summary>
    /// Goes through all columns, including those without parts.
    /// </summary>
    static void CreateSupports(LoadMap map, bool withBase)
    {
        for (var column = 0; column < LoadMap.NCWidth; column++) map.InitSupportAction(column, withBase);
    }
}
