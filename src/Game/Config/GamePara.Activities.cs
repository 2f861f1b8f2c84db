using System.Collections;

namespace Keepfall.Game;

/// <summary>Activities, tasks and sign-in gifts.</summary>
public static partial class GamePara
{
    public static Dictionary<int, ActivityData> activityDataDictionary;
    [Parameter("activity_first_select_id")] public static SystemType defaultOpenActivitySystemType;

    /// <summary>The daily points at the end of their bar.</summary>
    [Parameter("maxDayActive")] public static int maxDailyActivation;

    [Table("huodong_task")] public static Dictionary<int, Hashtable> activeActivityDic;
    [Table("huodong_chongfen")] public static Dictionary<int, Hashtable> levelUpCupConfig;

    /// <summary>The one-yuan activity, and its prizes.</summary>
    [Table("huodong_yiyuan")] public static List<Hashtable>? oneYuanTopUpConfig;
    public static List<Hashtable> oneYuanTopUpPrizeDatas = [];

    // The tasks of the first seven days.
    public static List<int> _sevenDayTaskRounts;
    [Table("huodong_qitian_task")] public static Dictionary<int, Hashtable> _sevenDayTaskConf;
    [Table("login_gift")] public static Dictionary<int, Hashtable> signConfigDic;

    // The cornucopia: what each use can bring as a factor of what it puts in, and seconds between two looks at the results of others.
    [Table("jubaopen_conf")] public static Dictionary<int, Hashtable> cornucopiaDateConfig;
    [Parameter("jubaopen_player_flush_time")] public static int cornucopiaFlushTime;

    /// <summary>What the first use, the second and so on put in.</summary>
    public static int[] cornucopiaStakes;

    /// <summary>The number of a wheel and its six values, see <see cref="NumList"/>.</summary>
    public static float[][] cornucopiaWheels;

    /// <summary>Lines for while few people have results.</summary>
    public static List<Hashtable> cornucopiaExamples;

    // Invitations: the points, item and count of each prize, and from how many rank points on nobody can enter a code any more.
    public static List<(int Points, int Item, int Count)> shareLadder;
    [Parameter("yaoqing_number")] public static int inviteePointsLimit;

    // The lottery.
    [Table("huodong_choujiang_leiji")] public static Dictionary<int, Hashtable> drawLotteryProgressAwardConfig;
    [Table("huodong_choujiang_task")] public static Dictionary<int, Hashtable> drawLotteryTaskConfig;
    public static List<string> drawLotteryButtonInfos;

    /// <summary>At the latest so many draws after the last one comes a grand prize.</summary>
    [Parameter("choujiang_xinyuan")] public static int drawLotteryOneTimesMaxNumber;
    public static Prize? drawLotterySpecialAward;
    public static List<Prize> drawLotteryNormalAwards = [];

    // Tasks.
    [Table("task_main", "task_id")] public static Dictionary<int, Hashtable> mainTaskConfig;
    [Table("task_daily", "daily_task_id")] public static Dictionary<int, Hashtable> dailyTaskConfig;
    [Table("task_activeprize", "active_id")] public static Dictionary<int, Hashtable> activePrizeConfig;
    [Table("newachievement_conf")] public static Dictionary<int, Hashtable> newachievement_conf;

    // For the search of an opponent: 1 when it belongs to the camp activity, and the ticket that it costs.
    public static int activityWidget;
    public static int activityTicket;

    /// <summary>The next search is an ordinary one again.</summary>
    public static void EndCampSearch() => activityWidget = activityTicket = 0;

    /// <summary>The first activity of that id, as it runs now or next; an empty record when there is none.</summary>
    public static ActivityData GetActivityDataByHuoDongId(int huodongId) =>
        activityDataDictionary.Values.FirstOrDefault(activity => activity.activityId == huodongId).At(GetServerTime());

    public static float BestReturn(int use) => cornucopiaDateConfig.Values.With("type", use).Max(static row => row.GetVal("beilv", 0f));

    static void ReadActivities(Hashtable file) => activityDataDictionary = HashtableTool
        .ToDict2<int, Hashtable>(file["huodong_conf"], "id")
        .ToDictionary(row => row.Key, row => new ActivityData(row.Value));

    static void ReadOneYuanPrizes()
    {
        const int OneYuan = 18;
        var prizes = GetActivityDataByHuoDongId(OneYuan).value?.Split('|', StringSplitOptions.RemoveEmptyEntries) ?? [];
        oneYuanTopUpPrizeDatas =
        [
            .. from prize in prizes
               let numbers = ZMethodTool.Split(prize, ',', 0)
               select new Hashtable { ["prizeId"] = numbers[0], ["isHihglight"] = numbers is [_, 1, ..] },
        ];
    }

    static void ReadSevenDayRounds(Hashtable file) =>
        _sevenDayTaskRounts = (HashtableTool.ToList<Hashtable>(file["huodong_qitian_conf"]) ?? []).ConvertAll(row => row.GetVal("id", 0));

    /// <summary>Fills the prizes of the lottery: the special one, and the others in table order.</summary>
    public static void LoadStaticData(Dictionary<int, Hashtable> rows)
    {
        drawLotteryNormalAwards.Clear();
        foreach (var row in rows.Values)
        {
            var prize = Prize.StrToPrize(row.GetVal("prize", ""));
            if (row.GetVal("is_special", 0) == 1) drawLotterySpecialAward = prize;
            else drawLotteryNormalAwards.Add(prize);
        }
    }
}
