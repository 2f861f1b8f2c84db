using System.Collections;

namespace Keepfall.Game;

/// <summary>Ranks, seasons, chests, the battle pass and ranking lists.</summary>
public static partial class GamePara
{
    [Table("duanweitb")] public static Dictionary<int, Hashtable> duanweitb;
    [Table("pipeiduanweiguize", "arenalv")] public static Dictionary<int, Hashtable> pipeiduanweiguize;
    [Table("duanwei_day_prize")] public static Dictionary<int, Hashtable> RANK_DAYAWARDS_DATA;

    /// <summary>The rewards on the way up the ranks: in their order, and by the rank points that they need.</summary>
    public static List<Hashtable> duanweiboxprize;
    [Table("duanweiboxprize", "weiwang")] public static Dictionary<int, Hashtable> myDuanweiBoxPrize;

    /// <summary>What is unlocked at which rank points; "skillids_ids" holds the skills. The list has the same rows from the lowest up.</summary>
    [Table("duanweiunlock", "weiwang")] public static Dictionary<int, Hashtable> duanweiunlock;
    public static List<Hashtable> duanweiunlocklist;
    public static Hashtable duanweiItemUnlockWeiwang = [];

    /// <summary>The chests won in fights, by their id and by their kind.</summary>
    [Table("box_config")] public static Dictionary<int, Hashtable> pvpprize_config;
    public static Dictionary<int, List<Hashtable>> boxDataByBoxNum = [];

    [Table("season")] public static Dictionary<int, Hashtable> RANK_SEASON_CONFIGS;
    [Parameter("season_score_add")] public static int[] SEASON_SCORE_ADD;
    [Parameter("mingrentang_start_time")] public static int HALLO_OF_FAME_START_SEASON;

    /// <summary>Accounts created since then have separate ranking lists, and a hall of fame that starts with the season below.</summary>
    [Parameter("new_or_old_rank_info")] public static DateTime newUserCreateTime;
    [Parameter("fenbang_mingrentang")] public static int newUserHallOfFameSeason;

    // What the match screen shows about an opponent.
    [Parameter("pipeiqiehuan_beishu")] public static int MATCH_SUPER_DISPLAY_WEIWANG;
    [Parameter("pipei_qiangzhe")] public static int MATCH_SHOW_STRONGER_LEVEL;

    /// <summary>The marks for season honours and how many honours each needs, the highest first.</summary>
    public static List<Hashtable> MATCH_SEASON_HONOR;

    // The battle pass.
    [Table("war_order_time")] public static Dictionary<int, Hashtable> WAR_MAKE_SEASON_CONFIGS;
    [Table("warmakeaward_config")] public static Dictionary<int, Hashtable> warMakeAwardConfigs;
    static ILookup<int, Hashtable> warMakeLevels = Array.Empty<Hashtable>().ToLookup(Level);
    [Table("warmake_day_task_conf")] public static Dictionary<int, Hashtable> dailyTaskMissionConf;
    [Table("warmake_week_task_conf")] public static Dictionary<int, Hashtable> weeklyTaskMissionConf;
    [Parameter("warprogress")] public static int missionWarMedalMax;
    [Parameter("task_shuaxin_cost")] public static int flushMissionWeekTaskCost;

    /// <summary>After the last level, medals turn into coins: coins for a medal, the most coins, and how many medals give those.</summary>
    public static int missionWarMedalGoldRate;
    public static int missionWarMedalGoldMax;
    public static int missionFullGradeWarMedalMax;

    // Ranking lists.
    [Table("ranking_config")] public static List<Hashtable> rankConfig;
    [Table("ranking_list_limit")] public static Dictionary<int, Hashtable> rankLimitConfig;
    [Table("ranking_list_location")] public static Dictionary<int, Hashtable> rankLocationConfig;
    [Parameter("rankplayermaxcount", Default = 1000)] public static int rankPlayerMaxCount;
    [Parameter("hide_ranking_all_service_day")] public static int hideRankingAllServiceDay;
    public static int rankMembersAwardsToolId;
    public static int rankMembersAwardsCount;

    static void ReadSeasonHonors(Parameter parameter) => MATCH_SEASON_HONOR =
    [
        .. (parameter.Text?.Split(',') ?? [])
            .Select((count, i) => new Hashtable { ["honor_king_count"] = count, ["match_season_honor_index"] = i + 1 })
            .Reverse(),
    ];

    static void ReadMedalGold(Parameter parameter)
    {
        (missionWarMedalGoldRate, missionWarMedalGoldMax) = Two(parameter.Numbers<int>(','));
        missionFullGradeWarMedalMax = missionWarMedalGoldRate == 0 ? 0 : missionWarMedalGoldMax / missionWarMedalGoldRate;
    }

    static void SortRankRewards(Hashtable file) => duanweiboxprize =
        [.. HashtableTool.ToDict2<int, Hashtable>(file["duanweiboxprize"], "level").OrderBy(row => row.Key).Select(row => row.Value)];

    static void SortRankUnlocks()
    {
        foreach (var row in duanweiunlock.Values) SplitColumn(row, "skillids", '|', "skillids_ids");
        duanweiunlocklist = [.. duanweiunlock.Values.OrderBy(row => row.GetVal("weiwang", 0))];
    }

    static void DividePassLevels() => warMakeLevels = warMakeAwardConfigs.Values.ToLookup(static level => level.GetVal("season", 0));

    static void DivideBoxes()
    {
        const int FirstChampionshipBox = 86, LastChampionshipBox = 98;
        JBS_BOX_CONFIG = [.. from box in pvpprize_config where box.Key is >= FirstChampionshipBox and <= LastChampionshipBox select box.Value];
        boxDataByBoxNum = pvpprize_config.Values.GroupBy(row => row.GetVal("BoxNum", 0)).ToDictionary(rows => rows.Key, rows => rows.ToList());
    }
}
