using System.Collections;

namespace Keepfall.Game;

/// <summary>Castle parts with their levels and skins, and the levels of the castle as a whole.</summary>
public static partial class GamePara
{
    public static Hashtable? GetCastleParts(int id, bool canNull = false) => castle_parts.GetValueOrDefault(id) ?? (canNull ? null : Missing("不存在的城堡组件:" + id));

    /// <summary>The part with this battle unit.</summary>
    public static Hashtable? GetCastlePartsByTemplateId(string templateId, bool canNull = false) =>
        castle_parts_TemplateId.GetValueOrDefault(templateId) ?? (canNull ? null : Missing("不存在的城堡组件:" + templateId));

    public static Hashtable? GetCastlePartsBySkinId(int skinId, bool canNull = false) =>
        GetCastleParts(CASTLE_PARTS_SKIN[skinId].GetVal("part_id", 0), canNull);

    /// <summary>The level of a new part.</summary>
    public static int GetCastleDefaultLevel(int castleID) => GetCastleParts(castleID) is { } part ? qualityToInitLv.GetValueOrDefault(Quality(part), 1) : 1;

    /// <summary>The cost of a part level.</summary>
    public static Hashtable? GetCastleLevel(int lv, int quality, bool canNull = false) =>
        castlelvconfig.With("lv", lv).With("quality", quality).FirstOrDefault()
        ?? (canNull ? null : throw new KeyNotFoundException($"[castlelvconfig]缺少配置信息lv={lv}  quality={quality}"));

    public static Hashtable? GetCastleLvConfig(int lv, bool canNull = false) =>
        castle_level.GetValueOrDefault(lv) ?? (canNull ? null : throw new KeyNotFoundException("不存在的城堡等级:" + lv));

    /// <summary>Experience for the castle's next level; -1 at the highest.</summary>
    public static int GetCastleNextExp(int lv) => GetCastleLvConfig(lv + 1, canNull: true).GetVal("exp", -1);

    /// <summary>The items that a level of the castle costs: "id" and "upgrade_need_material". Levels beyond the table cost as much as its highest.</summary>
    public static List<Hashtable> GetUpGradeCastleMaterials(int level)
    {
        var nearest = castle_level.Values.Where(row => Level(row) <= level).MaxBy(Level);
        return
        [
            .. from goods in (nearest.GetVal<string>("type_goods") ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries)
               let numbers = ZMethodTool.Split(goods, ',', 0)
               select new Hashtable { ["id"] = numbers[0], ["upgrade_need_material"] = numbers[1] },
        ];
    }

    /// <summary>The skins that a part can show: those on offer, and others that the player owns.</summary>
    public static List<Hashtable> GetCastlePartsSKinByCastleId(int castleId) =>
    [
        .. CASTLE_PARTS_SKIN.Values.With("part_id", castleId)
            .Where(skin => skin.GetVal("is_show", 0) == 1 || ZUserData.instance?.HaveCastleItemSkin(skin.GetVal("item_id", 0)) == true)
            .OrderBy(ShowWeight),
    ];

    /// <summary>The skin that a part comes with; 0 for one without skins.</summary>
    public static int GetCastlePartsDefaultSkinByCastleId(int castleId)
    {
        if (CASTLE_PARTS_DEFAULT_SKIN.TryGetValue(castleId, out var known)) return known;
        var skins = GetCastlePartsSKinByCastleId(castleId);
        if (skins.Count == 0) return 0;
        var skin = skins.Find(skin => ShowWeight(skin) == 0) ?? throw new KeyNotFoundException("当前组件没有皮肤数据 " + castleId);
        return CASTLE_PARTS_DEFAULT_SKIN[castleId] = skin.GetVal("item_id", 0);
    }

    public static int GetDefaultPedestalSkin() => (PEDESTAL_SKIN_DATAS ?? []).MinBy(ShowWeight).GetVal("item_id", 0);

    /// <summary>The lines of a part's details.</summary>
    public static List<Hashtable> GetNCAttributeDatas(int itemId) => ncuiinfo02.Values.With("partsid", itemId).InOrder();

    /// <summary>The lines that depend on another one.</summary>
    public static List<Hashtable> GetNCAttributeDatas02(int attributeId) => ncuiinfodepend.Values.With("dependid", attributeId).InOrder();

    /// <summary>The rank step that unlocks a part.</summary>
    public static Hashtable? GetUnLockCastlecomConfigByRank(int pluginId) =>
        duanweiunlock.Values.FirstOrDefault(step => step.Lists("castlecom", '|', pluginId));

    /// <summary>The item that shows "any fragment" of the part's quality.</summary>
    public static int GetPartSynthesisQualityItemId(int id) => synthesisPartQualityItemIds[Quality(GetCastleParts(id))];

    static int ShowWeight(Hashtable skin) => skin.GetVal("show_weight", 0);
}
