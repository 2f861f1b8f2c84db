using System.Collections;

namespace Keepfall.Game;

/// <summary>What the castle screens read from the client's tables.</summary>
public static class CastleTables
{
    /// <summary>The table from which <see cref="Rules"/> was made.</summary>
    static Dictionary<int, Hashtable>? rulesSource;

    public static bool InTournament => GamePara.widgetEntranceType == WidgetEntranceType.锦标赛;

    /// <summary>Without limits of height and cost.</summary>
    public static CastleRules Rules
    {
        get
        {
            if (rulesSource != GamePara.castle_parts)
            {
                field = CastleRules.Of(GamePara.castle_parts.Values);
                rulesSource = GamePara.castle_parts;
            }
            return field!;

        }
    }

    /// <summary>The level of the castle that the screens show: the player's, or the tournament's.</summary>
    public static int ShownLevel => InTournament ? GamePara.championshipsCarstleGrade : ZUserData.instance?.GetPlayedCastleLevel() ?? 1;

    public static CastleRules ShownRules => RulesAt(ShownLevel) with { MaxCost = ShownLimit(ShownLevel) };

    /// <summary>The tournament has one limit at any level.</summary>
    public static int ShownLimit(int level) => InTournament ? GamePara.JBS_CASTLE_MAX_COST : MaxCost(level);

    public static CastleRules RulesAt(int level) => Rules.AtLevel(level, GamePara.castle_level.Values);

    public static int MaxCost(int level) => GamePara.GetCastleLvConfig(level).GetVal("maxcost", 0);

    /// <summary>The hit points of the three front supports and the base together.</summary>
    public static int Health(int level) =>
        (int)MathF.Round(3 * ValueAt(level, NFAssetType.Unit, "YP_Stage005", "hp") + ValueAt(level, NFAssetType.Unit, "YP_Stage007", "hp"));

    /// <summary>The damage of the gate gun's shot.</summary>
    public static int Attack(int level) => (int)MathF.Round(ValueAt(level, NFAssetType.Arrows, "JS_10005", "attack"));

    /// <summary>Old layouts write 0 or 1 for a part's default skin.</summary>
    public static int SkinOf(int part, int skin) => skin is 0 or 1 ? GamePara.GetCastlePartsDefaultSkinByCastleId(part) : skin;

    /// <summary>The known parts of a layout text, each with its real skin; none if the text can't be read.</summary>
    public static List<PlacedPart> Read(string? layout) => Known(PlacedPart.ParseLayout(layout) ?? []);

    public static List<PlacedPart> Known(IEnumerable<PlacedPart> layout) =>
        [.. layout.Where(part => Rules.Parts.ContainsKey(part.Id)).Select(part => part with { Skin = SkinOf(part.Id, part.Skin) })];

    /// <summary>A layout without the parts and skins that the player lacks.</summary>
    public static IEnumerable<PlacedPart> Owned(IEnumerable<PlacedPart> layout)
    {
        return layout.Where(part => NCItem.IsUnlocked(part.Id)).Select(part => part with
        {
            Skin = OwnedSkin(part.Id, part.Skin),
            Ext = NCItem.IsUnlocked(part.Ext) ? part.Ext : PlacedPart.NoExtension,
            ExtSkin = NCItem.IsUnlocked(part.Ext) ? OwnedSkin(part.Ext, part.ExtSkin) : 0,
        });

        static int OwnedSkin(int part, int skin) => SkinOf(part, ZUserData.instance?.HaveCastleItemSkin(skin) == true ? skin : 0);
    }

    static float ValueAt(int level, NFAssetType type, string unit, string column)
    {
        var first = GamePara.GetNFConfig(type, unit).GetVal(column, 0f);
        return GamePara.GetNFLvUpInfo(unit, false).TryGetValue(level, "<TABLE>", column, "val", first, out var value) ? value : first;
    }
}
