using System.Collections;

namespace Keepfall.Game;

/// <summary>Skills beyond their battle rows: levels, slots and what the screens tell about them.</summary>
public static partial class GamePara
{
    [Parameter("maxSkillLv", Keeps = true)] public static int maxSkillLv = 30;

    /// <summary>The level at which skills and parts of a quality begin.</summary>
    public static Dictionary<int, int> qualityToInitLv;

    /// <summary>What each level costs, a row a quality and level.</summary>
    [Table("skilllvconfig")] public static List<Hashtable>? skilllvconfig;

    [Table("skillcombos")] public static Dictionary<int, Hashtable> skillcombos;

    // The lines about a skill: their texts, what they depend on, and the types.
    [Table("skilluiinfo")] public static Dictionary<int, Hashtable> uiinfo02;
    [Table("skilluidepend")] public static Dictionary<int, Hashtable> uiinfodepend;
    [Table("skilltype", "skilltypeid")] public static Dictionary<int, Hashtable> uiinfotype;
    public static Dictionary<int, string> typeDic = [];
    public static Dictionary<string, string> SKILL_TIP_INFO_DIC = [];

    /// <summary>The card that stands for a hero's own skills of a grade.</summary>
    [Parameter("exclusive_skill_item_id")] public static Dictionary<int, int> exclusiveSkillItemIdDic;

    public static int[] defaultIntArray = [];
}
