using System.Collections;

namespace Keepfall.Game;

/// <summary>Heroes, their grade and their skins.</summary>
public static partial class GamePara
{
    /// <summary>The hero grades. "unlockskill_ids" holds the skills that come with one.</summary>
    [Table("zhanghao_level", "level")] public static Dictionary<int, Hashtable> zhangHaoLevelConfig;

    public static int heroMaxGrade;

    [Table("roleskin")] public static Dictionary<int, Hashtable> roleSkins;

    /// <summary>The skins of each hero, their ids joined by |.</summary>
    public static Dictionary<int, string> roleToSkinConfig;

    /// <summary>The expressions that players can show in a fight.</summary>
    [Table("face_conf")] public static Dictionary<int, Hashtable> tempExpressions;

    /// <summary>The grades from which a hero's skill awakens and its ultimate can be used.</summary>
    [Parameter("awakening_unlock")] public static int awakenSkillUnlockGrade;
    [Parameter("hero_bisha_level")] public static int killSkillUnlockGrade;

    static void ReadHeroGrades()
    {
        foreach (var row in zhangHaoLevelConfig.Values) SplitColumn(row, "unlockskill", ',', "unlockskill_ids");
        heroMaxGrade = zhangHaoLevelConfig.Count;
    }

    static void ListSkins() => roleToSkinConfig = roleSkins.Values
        .GroupBy(row => row.GetVal("roleid", 0), row => row.GetVal("id", ""))
        .ToDictionary(skins => skins.Key, skins => string.Join('|', skins));

    /// <summary>Adds a column with the integers of a text column, unless the text is empty.</summary>
    static void SplitColumn(Hashtable row, string column, char separator, string added)
    {
        if (row.GetVal<string>(column) is { Length: > 0 } text) row[added] = ZMethodTool.Split(text, separator, 0);
    }
}
