/*
 * Holds the tables that loading fills through their attributes, and two steps that derive more
 * from the loaded data. IndexTraining gives the training rows a second key, so it must run after
 * tutorialHashtableBaseConfig is filled; ListNpcNames reads its rows straight from the file.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Training, the hero challenge and computer opponents.</summary>
public static partial class GamePara
{
    public const bool STARTNEWGUIDE = true;

    /// <summary>The training levels by their row, and by hero and level joined by _.</summary>
    [Table("tutorial_conf")] public static Dictionary<int, Hashtable> tutorialHashtableBaseConfig;
    public static Dictionary<string, Hashtable> tutorialHashtableConfig;
    [Table("tutorialtasktemp")] public static Dictionary<int, Hashtable> tutorialTaskTempConfig;
    [Table("tutorial_ai")] public static Dictionary<int, Hashtable> tutorialAIConfig;

    // The hero challenge.
    [Table("challenge_conf")] public static Dictionary<int, Hashtable> bigChallengeConfig;
    [Table("challenge_levels")] public static Dictionary<int, Hashtable> smallChallengeConfig;
    [Table("challenge_reward")] public static Dictionary<int, Hashtable> smallLevelPrizeConfig;
    [Table("challenge_novice")] public static Dictionary<int, Hashtable> challenge_novice;
    public static SortedDictionary<int, int> challengesSlotsDic;

    [Table("ai_difficulty_level", "level")] public static Dictionary<int, Hashtable> aiLevelConfig;
    [Table("npc_formation")] public static Dictionary<int, Hashtable> npc_formations;
    public static List<Hashtable> npcNameConf;

    /// <summary>
    /// The ids serve only to build the dictionary; a position in the list is not an id.
    /// </summary>
    static void ListNpcNames(Hashtable file) => npcNameConf = [.. HashtableTool.ToDict2<int, Hashtable>(file["npcname"], "id").Values];

    static void IndexTraining()
    {
        // A new dictionary, so that no keys of an earlier load remain.
        tutorialHashtableConfig = [];
        // Hero 100001 at level 2 gets the key 100001_2; a later row with the same pair replaces
        // the earlier. Both dictionaries share the row objects.
        foreach (var row in tutorialHashtableBaseConfig.Values) tutorialHashtableConfig[$"{row["roleid"]}_{row["levelid"]}"] = row;
    }
}
