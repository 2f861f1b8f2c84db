using System.Numerics;
using static Keepfall.Game.CastleUnits;

namespace Keepfall.Game;

/// <summary>Creates the units of a castle's parts and keeps track of the pages that they take.</summary>
public sealed partial class LoadMap
{
    public const int StageLayer = -15000, ServantLayer = -14000;

    /// <summary>A stage that is drawn among the servants.</summary>
    const string SteppingStone = "YP_Stage503";

    /// <summary>The pages that each part occupies, and those that each plug-in sits on.</summary>
    public readonly Dictionary<NFUnitInfo, List<NStagePage>> unitToStagePagesDic = [], pluginToStagePageDic = [];

    /// <summary>The walls that each side-mounted part leans on.</summary>
    public readonly Dictionary<NFUnitInfo, List<NFUnitInfo>> followToUnitListDic = [];

    /// <summary>The pages that lean on each page.</summary>
    public readonly Dictionary<NStagePage, HashSet<NStagePage>> beFollowPageDic = [];

    public readonly List<NFServant> allServants = [];

    /// <summary>The extension that each part carries.</summary>
    public readonly Dictionary<NFUnit, NFUnit> pageExtDic = [];

    /// <summary>By template id.</summary>
    readonly Dictionary<string, (int Level, int Quality)> castleLevel = [];

    public static string UnknownPartText(int id) => $"表castle_parts中不存在ID:{id}的组件";

    /// <summary>The level and quality of a part. One without a level of its own has the castle's.</summary>
    public (int Level, int Quality) GetLevel(string templateId) =>
        castleLevel.TryGetValue(templateId, out var known) ? known : castleLevel[templateId] = (mapLevel, 1);

    /// <summary>Builds a part with its main cell at x, y. Null when it can't be built.</summary>
    /// <param name="hasTemp">Whether it is built during the fight.</param>
    public NFHarmableUnit? CreateUnit(int x, int y, NFCastleItemConfig config, int unitId, int skinId, bool hasTemp)
    {
        if (!ContainsStagePages(x, y)) return null;
        if (config.servantName.Length == 0) return Refuse("未填写对应的预设体(fightid字段)");
        if (config.fightType is < 0 or > 3) return Refuse("没有对应的fighttype类型");
        if (config.isPageUnit)
            foreach (var (dx, dy, _) in config.cellKVPs) InitNStagePages(x + dx, y + dy, hasTemp);
        if (nStagePages[x, y] is not { shakeTrans: { } parent } anchor) return Refuse($"在{x},{y}没有可以挂载的墙");

        var suffix = SkinSuffix(config.castleID, config.servantName, skinId);
        NFHarmableUnit? unit = config.fightType is 0 or 3
            ? NFStageManager.current!.GetUnit2(config.servantName, suffix, parent, localPos: Vector3.Zero, localRotation: Quaternion.Identity)
            : NFServantManager.current!.GetUnit2(config.servantName, suffix, parent, localPos: Vector3.Zero, localRotation: Quaternion.Identity);
        if (unit is null) return null;

        StartPart(unit, config.servantName, unitId, suffix);
        unit.CreateOrSetP<NFCL_CustomObj, object?>("<x_y>", anchor);
        unit.Get<ICastleStartOver>()?.CastleStartOver();
        SetUnitInToMap(unit, x, y, config);
        SetPageFollow(unit, x, y, config);
        WatchDestruction(anchor);
        if (unit is NFStage stage) AddStage(stage, anchor);
        else allServants.Add((NFServant)unit);
        return unit;

        NFHarmableUnit? Refuse(string why)
        {
            Log.Error($"表castle_parts中ID:{config.castleID}{why}");
            return null;
        }
    }

    /// <summary>Builds the extension that a part carries: in the given cell, or at the part when the cell is negative.</summary>
    public NFServant? CreateExtUnit(int extID, int extSkin, NFHarmableUnit? target, int ext_pos_x, int ext_pos_y)
    {
        if (target is null || GamePara.GetCastleParts(extID, canNull: true) is not { } row) return null;
        var host = NFCastleItemConfig.GetConfigByTemplateId(target.templateId!)!;
        var templateId = row.GetVal("fightid", "");
        var suffix = SkinSuffix(extID, templateId, extSkin);
        var place = target.Transform.Position;
        if (ext_pos_x >= 0 && ext_pos_y >= 0) place = offsetTrans!.PointToWorld(LocalCentreOf(ext_pos_x, ext_pos_y)) with { Z = place.Z };
        var extension = NFServantManager.current!.GetUnit2(templateId, suffix, target.Transform, place, localRotation: Quaternion.Identity);
        if (extension is null) return null;

        StartPart(extension, templateId, NFMap.current!.GetStageID(), suffix);
        extension.CreateOrSetP<NFCL_CustomStringList, List<string>?>("挂载对象格子", [.. host.castleHS.GetVal("cells", "").Split(';')]);
        extension.CreateOrSetP<NFCL_CustomUnit, NFUnitInfo?>("挂载对象", target.GetInfo());
        extension.Get<ICastleStartOver>()?.CastleStartOver();
        pageExtDic[target] = extension;
        var record = extension.GetInfo();
        target.OnceDestroyed(() => CastleUnits.Collapse(record));
        return extension;
    }

    /// <summary>Tells a plug-in's trees which walls it sits on.</summary>
    public void SetPluginPage(NFUnitInfo nFUnitInfo)
    {
        if (pluginToStagePageDic.GetValueOrDefault(nFUnitInfo) is not [var first, ..] pages || nFUnitInfo.unit.Live() is not { } plugin) return;
        plugin.CreateOrSetP<NFCL_CustomUnit, NFUnitInfo?>("挂载组件", first.pageUnitInfo);
        plugin.CreateOrSetP<NFCL_CustomUnitList, List<NFUnitInfo>?>("挂载组件组", [.. pages.Select(page => page.pageUnitInfo).OfType<NFUnitInfo>()]);
    }

    public void SetAllTargetLayer()
    {
        foreach (var stage in team.stages) SetTargetLayerAction(stage, stage.templateId == SteppingStone ? ServantLayer : StageLayer);
        foreach (var servant in allServants)
            if (servant.IsLive()) SetTargetLayerAction(servant, ServantLayer);
    }

    /// <summary>Sets a part's depth: each column is drawn behind the one before it, from whichever side the player looks.</summary>
    public void SetTargetLayerAction(NFUnit item, int layer)
    {
        var record = item.GetInfo()!;
        var column = (unitToStagePagesDic.GetValueOrDefault(record) ?? pluginToStagePageDic.GetValueOrDefault(record)) is [var first, ..] ? first.x : -1;
        var away = NFFight.current?.currentTeam?.type switch { TeamType.Left => 1, TeamType.Right => -1, _ => 0 };
        item.Transform.Position += new Vector3(0, 0, away * (10 + 2 * column));
        SetBaseLayer(item, layer);
        if (!pageExtDic.TryGetValue(item, out var extension)) return;
        if (extension.IsLive()) SetBaseLayer(extension, layer);
        else pageExtDic.Remove(item);
    }

    /// <summary>The castle as it stands now, as a layout without skins and extensions.</summary>
    public string GetCurrentCastleJson()
    {
        var parts = Standing(page => page.pageUnitInfo).Concat(Standing(page => page.pluginUnitInfo));
        return HashtableTool.ToCompactJson(parts.ToList());

        // Pages come by column, then row, so a unit's first page is its main cell.
        IEnumerable<CastleOutJson> Standing(Func<NStagePage, NFUnitInfo?> unitOf) =>
            from page in Pages.Where(page => unitOf(page) is { destroyed: false }).DistinctBy(unitOf)
            let row = GamePara.GetCastlePartsByTemplateId(unitOf(page)!.templateId!, canNull: true)
            where row is not null
            select new CastleOutJson(page.x, page.y, row.GetVal("id", 0));
    }

    void SetLevel(FightDataStruct.CastleItem item)
    {
        if (GamePara.GetCastleParts(item.comid, canNull: true) is { } row) castleLevel[row.GetVal("fightid", "")] = (item.comlv, row.GetVal("quality", 0));
        else Log.Error(UnknownPartText(item.comid));
    }

    /// <summary>The suffix of a part's model. In the default skin it depends on the part's level.</summary>
    internal string SkinSuffix(int partId, string templateId, int skinId) =>
        skinId == GamePara.GetCastlePartsDefaultSkinByCastleId(partId) ? NFModelManager.GetCastleSuffix(GetLevel(templateId).Level) : $"_{skinId}";

    void StartPart(NFHarmableUnit unit, string templateId, int unitId, string suffix)
    {
        var (level, quality) = GetLevel(templateId);
        unit.Init(GamePara.GetNFConfig(NFAssetType.Unit, templateId)!);
        unit.MyStart(NFFight.current!.mainClientId, unitId, team, null, CreateUnitParam.Create(quality, level, -1, 1, suffix));
        LevelStyle.Show(unit.Object, level);
    }

    void SetUnitInToMap(NFHarmableUnit unit, int x, int y, NFCastleItemConfig config)
    {
        var record = unit.GetInfo()!;
        var taken = (config.isPageUnit ? unitToStagePagesDic : pluginToStagePageDic).Slot(record);
        foreach (var (dx, dy, _) in config.cellKVPs)
        {
            if (PageAt(x + dx, y + dy) is not { } page) continue;
            page.nullStep = false;
            page.SetUnitInfo(record);
            if (!taken.Contains(page)) taken.Add(page);
            if (config.isPageUnit) page.flyStage = config.canFly;
            team.caslteDestoryMaxCount++;
        }
        config.SetTargetUnitCells(unit);
    }

    /// <summary>Links the pages of a side-mounted part to the pages beside them.</summary>
    void SetPageFollow(NFUnit unit, int x, int y, NFCastleItemConfig config)
    {
        if (!config.isPageUnit || LeanOf(config) is not (not 0 and var lean)) return;
        foreach (var (dx, dy, _) in config.cellKVPs)
        {
            if (PageAt(x + dx, y + dy) is not { } page || PageAt(page.x + lean, page.y) is not { } wall) continue;
            page.followStagePage = wall;
            page.UpdateType();
            unit.OnceDestroyed(() => page.followStagePage = null);
        }
    }

    /// <summary>Called for every part with its main page. For a plug-in it also subscribes to the wall below, so that the plug-in goes with the wall.</summary>
    void WatchDestruction(NStagePage anchor)
    {
        if (anchor.pageUnitInfo is { unit: { } wall } wallRecord)
            wall.OnceDestroyed(() =>
            {
                Collapse(anchor.pluginUnitInfo);
                unitToStagePagesDic.Remove(wallRecord);
                CountDestroyed();
            });
        if (anchor.pluginUnitInfo is { unit: { } plugin } pluginRecord)
            plugin.OnceDestroyed(() =>
            {
                CountDestroyed();
                pluginToStagePageDic.Remove(pluginRecord);
            });
    }

    void CountDestroyed()
    {
        if (!team.isStopping) team.castleDestroyCount++;
    }

    void AddStage(NFStage stage, NStagePage anchor)
    {
        stage.SetEffect(effects);
        stage.SetSound(sounds);
        if (!stage.canStand) return;
        stage.standColls.AddRange(stage.nfCollider.colls);
        team.upStages.Add(stage);
        anchor.OnMoved += stage.StageMoveChange;
        stage.OnceDestroyed(() =>
        {
            anchor.OnMoved -= stage.StageMoveChange;
            stage.StageMoveChange();
        });
        team.hasStageChangeCount = true;
        team.hasStageChangePos = true;
        stage.changePos = true;
    }

    static void SetBaseLayer(NFUnit unit, int layer)
    {
        if (unit.Get<NFSpriteLayerControl>() is not { } control) return;
        control.baseLayer = layer;
        control.UpdateLayer(true);
    }

    /// <summary>The column that a part leans on, counted from its own; 0 when it doesn't.</summary>
    static int LeanOf(NFCastleItemConfig config) => config.follow switch { 1 => 1, 2 => -1, _ => 0 };

    /// <summary>
    /// Whether a part can be built during the fight with its main cell at x, y. In the castle challenge it needs support: one that fell could end on another
    /// road.
    /// </summary>
    public bool CheckCanSet(int x, int y, NFCastleItemConfig config)
    {
        var lean = config.isPageUnit ? LeanOf(config) : 0;
        var isSupported = !NFCastleItemConfig.CastleUse || config.canFly || !config.isPageUnit || lean != 0 || y == 0;
        foreach (var (dx, dy, _) in config.cellKVPs)
        {
            var (cx, cy) = (x + dx, y + dy);
            if (!ContainsStagePages(cx, cy) || TypeAt(cx, cy) != (config.isPageUnit ? PagePointType.Free : PagePointType.OpenStage)) return false;
            if (lean != 0 && TypeAt(cx + lean, cy) is not (PagePointType.Full or PagePointType.OpenStage)) return false;
            isSupported |= dy == 0 && TypeAt(cx, y - 1) != PagePointType.Free;
        }
        return isSupported;

        PagePointType TypeAt(int column, int row) => PageAt(column, row)?.pointType ?? PagePointType.Free;
    }

    public sealed record CastleOutJson(int x, int y, int id);
}
