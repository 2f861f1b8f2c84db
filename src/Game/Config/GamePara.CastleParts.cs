using System.Collections;

namespace Keepfall.Game;

/// <summary>Castles: their parts, levels and skins.</summary>
public static partial class GamePara
{
    [Table("castle_parts")] public static Dictionary<int, Hashtable> castle_parts;

    /// <summary>The same rows by the id of the part's battle unit.</summary>
    [Table("castle_parts", "fightid")] public static Dictionary<string, Hashtable> castle_parts_TemplateId;

    [Table("castle_level", "level")] public static Dictionary<int, Hashtable> castle_level;

    /// <summary>The cost of each part level, by quality and level.</summary>
    [Table("castlelvconfig")] public static List<Hashtable>? castlelvconfig;

    [Parameter("maxcastlelv", Keeps = true)] public static int maxCastleLv = 30;

    [Table("castle_parts_skin", "item_id")] public static Dictionary<int, Hashtable> CASTLE_PARTS_SKIN;
    public static Dictionary<int, int> CASTLE_PARTS_DEFAULT_SKIN = [];

    /// <summary>Least seconds between two changes of a part's skin.</summary>
    [Parameter("castle_parts_skin_time")] public static int castleParetsSkinTime;

    /// <summary>Skins of the castle's pedestal.</summary>
    [Table("castle_under_skin")] public static List<Hashtable>? PEDESTAL_SKIN_DATAS;

    // The lines of a part's details, and the lines that depend on another one.
    [Table("castleuiinfo")] public static Dictionary<int, Hashtable> ncuiinfo02;
    [Table("castleuidepend")] public static Dictionary<int, Hashtable> ncuiinfodepend;
    public static Color NC_NOT_LV_UP_SLIDER_COLOR = ZMethodTool.RGBToColor(6, 234, 188);
    public static Color NC_LV_UP_SLIDER_COLOR = ZMethodTool.RGBToColor(241, 233, 13);

    /// <summary>The castle screen is only a preview.</summary>
    public static bool isCastleYuLan;

    /// <summary>The rows for calculating the power of skills and castle parts.</summary>
    [Table("zhanli_init")] public static Dictionary<int, Hashtable> skillAndCastleComPoint = [];
    public static List<Hashtable> skillPointConfig = [];
    public static List<Hashtable> castleComPointConfig = [];

    static void ReadParts() => NFCastleItemConfig.InitConfig(castle_parts);

    /// <summary>The rows of a castle at the highest level.</summary>
    public static int CastleRows => castle_level.Values.Sum(row => row.GetVal("areaadd", 0));

    static void MeasureCastle() => LoadMap.NCHeight = CastleRows;

    static void DividePowerRows()
    {
        var skills = skillAndCastleComPoint.Values.ToLookup(row => row.GetVal("type", 0) == 1);
        skillPointConfig = [.. skills[true]];
        castleComPointConfig = [.. skills[false]];
    }
}
