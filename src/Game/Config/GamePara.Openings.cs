using System.Collections;

namespace Keepfall.Game;

/// <summary>Modes with opening times: the championship, the arena, the coin challenge and the guild war.</summary>
public static partial class GamePara
{
    // The championship. Everyone has the same levels there; those of parts and skills depend on the quality.
    public static List<Hashtable> JBS_BOX_CONFIG = [];
    public static bool JBSPlayAnim;
    public static float TROPHY_NEED_Ticket;
    [Parameter("trophy_ticket")] public static int TROPHY_APPLAY_TICKET;
    [Parameter("jbs_castle_max_cost")] public static int JBS_CASTLE_MAX_COST;
    [Parameter("jbs_castle_level")] public static int championshipsCarstleGrade;
    [Parameter("jbs_hero_level")] public static int championshipsHeroGrade;
    [Parameter("jbs_parts_quality_level")] public static Dictionary<int, int> championshipsPartQualityGrade = [];
    [Parameter("jbs_skill_quality_level")] public static Dictionary<int, int> championshipsSkillQualityGrade = [];

    /// <summary>A ticket as goods of the shop.</summary>
    public static Hashtable JBS_TICKET_SHOPING_DATA
    {
        get
        {
            const int NoLimit = 99999999, ForGems = 1;
            var item = GetItemConf(ItemId.TournamentTicket);
            return new()
            {
                ["name"] = item["name"], ["icon"] = item["icon"], ["price"] = gameConfig["job_ticket_num"], ["left_count"] = NoLimit,
                ["currency_type"] = ForGems,
            };
        }
    }

    /// <summary>Pages of help, by "formid" for each mode.</summary>
    [Table("help_conf")] public static Dictionary<int, Hashtable> helpConfig = [];

    /// <summary>Seconds for which the home screen's board shows each open competition.</summary>
    [Parameter("jingji_lunbo_time")] public static int JINGJI_LUNBO_TIME;

    /// <summary>The hero that everyone may use there during its trial days; the end is the midnight after the last day.</summary>
    public static int JBS_TRYOUT_HERO;
    public static DateTime JBS_HERO_TRYOUT_START_TIME;
    public static DateTime JBS_HERO_TRYOUT_END_TIME;

    // The arena, with a champion in each zone.
    [Table("leitai_conf")] public static Dictionary<int, Hashtable> leitai_conf = [];
    public static List<List<TimeSpan>> _duelOpenTime;

    /// <summary>What holding an arena pays: seconds, and the coins for each such time.</summary>
    [Parameter("leitai_timecoin")] public static string? leitai_timecoin;

    // Seconds: until a fight begins, in which bets are taken, from a fight to the next challenge, and before the close from which on none begins.
    [Parameter("leitai_readytime")] public static int leitai_readytime;
    [Parameter("leitai_placeabettime")] public static int leitai_placeabettime;
    [Parameter("leitai_coolingtime")] public static int leitai_coolingtime;
    [Parameter("leitai_jiesuan_time")] public static int ARENA_END_TIME;
    public static float leitai_RepeatCTime;

    /// <summary>By zone, the seconds until the player may change the zone again.</summary>
    public static Dictionary<int, float> leitai_ChangeZoneBtnTime = [];

    // The coin challenge.
    public static List<TimeSpan> _coinChallengeOpenArea = [];
    [Parameter("gold_challenge_times")] public static int coinChallengePlayCountOfDay;
    public static Dictionary<CoinChallengeWidget.CoinChallengeDiffculty, CoinChallengeData> _coinChallengeConf;

    // The guild war: the day of the first one, the free days between two, the hours of start and end, and the current or next one.
    [Parameter("game_start_time")] public static DateTime _unionWarStartDate;
    [Parameter("guild_battle_interval")] public static int _unionWarDayInterval;
    public static int _unionWarStartDayOfHour;
    public static int _unionWarEndDayOfHour;
    public static DateTime unionWarStartDate;
    public static DateTime unionWarEndDate;

    /// <summary>Reads a hero and its days, such as 100003|2031-05-01,2031-05-07.</summary>
    static void ReadTryoutHero(Parameter parameter)
    {
        if (parameter.Needed.Split('|') is not [var hero, var days, ..]) throw new FormatException("a hero and its days belong here");
        var (first, last) = Two(ZMethodTool.Split(days, ',', default(DateTime)));
        (JBS_TRYOUT_HERO, JBS_HERO_TRYOUT_START_TIME, JBS_HERO_TRYOUT_END_TIME) = (int.Parse(hero), first, last.AddDays(1));
    }

    /// <summary>Reads entries such as 1,30;2,45; those that aren't two numbers are skipped.</summary>
    static void ReadZoneTimes(Parameter parameter)
    {
        foreach (var entry in parameter.Entries<float>(';'))
            if (entry is [var zone, var seconds]) leitai_ChangeZoneBtnTime[(int)zone] = seconds;
    }

    static void ReadUnionWarHours(Parameter parameter)
    {
        var hours = parameter.Needed.Split('-').Select(time => ZMethodTool.Split(time, ':', 0)[0]).ToArray();
        (_unionWarStartDayOfHour, _unionWarEndDayOfHour) = Two(hours);
        FlushUnionWarStartTime(GetServerTime());
    }

    static void ReadCoinChallenges(Hashtable file) => _coinChallengeConf = HashtableTool
        .ToDict2<CoinChallengeWidget.CoinChallengeDiffculty, Hashtable>(file["challenge_level_conf"], "id")
        .ToDictionary(row => row.Key, row => new CoinChallengeData(row.Value));
}
