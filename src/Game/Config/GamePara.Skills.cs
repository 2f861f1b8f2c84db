using System.Collections;

namespace Keepfall.Game;

/// <summary>The levels of skills and the texts about them.</summary>
public static partial class GamePara
{
    [Parameter("maxSkillLv", Keeps = true)] public static int maxSkillLv = 30;

    /// <summary>By quality, the level that new skills and parts have.</summary>
    public static Dictionary<int, int> qualityToInitLv;

    /// <summary>The cost of each skill level, by quality and level.</summary>
    [Table("skilllvconfig")] public static List<Hashtable>? skilllvconfig;

    [Table("skillcombos")] public static Dictionary<int, Hashtable> skillcombos;

    // The lines of a skill's details, the lines that depend on another one, and the skill types.
    [Table("skilluiinfo")] public static Dictionary<int, Hashtable> uiinfo02;
    [Table("skilluidepend")] public static Dictionary<int, Hashtable> uiinfodepend;
    [Table("skilltype", "skilltypeid")] public static Dictionary<int, Hashtable> uiinfotype;
    public static Dictionary<int, string> typeDic = [];
    public static Dictionary<string, string> SKILL_TIP_INFO_DIC = [];

    /// <summary>By hero grade, the card that upgrades the exclusive skill of that grade.</summary>
    [Parameter("exclusive_skill_item_id")] public static Dictionary<int, int> exclusiveSkillItemIdDic;

    public static int[] defaultIntArray = [];
}
