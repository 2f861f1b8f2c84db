using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's places in the two rankings of all servers, and the messages when they improve.</summary>
public sealed partial class ZUserData
{
    public enum RankTipsType { MianRankAll = 1, DanRankAll }

    /// <summary>Rows in "ranking_list_limit".</summary>
    const int PrestigeRanking = 1, TierRanking = 19;

    /// <summary>Places that are celebrated, the best first.</summary>
    static readonly int[] milestones = [1, 3, 10, 50, 100];

    const int AllServers = 2, ListedPlaces = 200, NotRanked = ListedPlaces + 1;

    /// <summary>Entries with "rank", "memberid" and "score", the best first.</summary>
    public List<Hashtable> MainRank_ALL_SERVER_DATA { get; private set; } = [];
    public List<Hashtable> DAN_RANK_ALL_SERVER_DATA { get; private set; } = [];

    /// <summary>The best places so far.</summary>
    public int Max_MainRank_ALL_RANKING { get; private set; }
    public int Max_DAN_RANK_ALL_RANKING { get; private set; }

    /// <summary>The tier whose ranking is loaded.</summary>
    public int Max_Rank_DAN { get; private set; }

    public bool Is_Unlock_MainRank_All { get; private set; }
    public bool Is_Unlock_Dan_Rank_All { get; private set; }

    int CurrentTier => GamePara.GetDuanWei(GetUserField(UserDataFieldType.当前威望));

    public static string RankToString(int rank) => rank < NotRanked ? rank.ToString() : "200+";

    /// <summary>The answer has the list "all_rank" and the player's own entry "user_rank".</summary>
    /// <param name="rankingFiltrationType">1 for this server, 2 for all.</param>
    public static QelRequest GetNewRankInfo(int rank_id, int start_index, int end_index, int rankingFiltrationType, Action<Hashtable>? keep = null) =>
        Send("GetNewRankInfo", [rank_id, start_index, end_index, rankingFiltrationType], keep: answer => keep?.Invoke(Record(answer)), mask: true);

    /// <summary>The place in the loaded list that fits the player's prestige, or 201.</summary>
    public int GetRankData(RankTipsType rankTipsType)
    {
        var (list, ranking) = rankTipsType == RankTipsType.MianRankAll ? (MainRank_ALL_SERVER_DATA, PrestigeRanking) : (DAN_RANK_ALL_SERVER_DATA, TierRanking);
        var prestige = GetUserField(UserDataFieldType.当前威望);
        if (prestige < GamePara.GetRankLimitData(ranking).GetVal("limit_num", 0)) return NotRanked;
        if (list.Find(entry => entry.GetVal("score", 0) <= prestige) is { } passed) return passed.GetVal("rank", 0);
        return list.Count < ListedPlaces ? list.LastOrDefault().GetVal("rank", 0) + 1 : NotRanked;
    }

    /// <summary>Stores a new list, and the player's place in it as the best so far.</summary>
    public void ChangeRnakData(RankTipsType rankTipsType, List<Hashtable> rank_data)
    {
        if (rankTipsType == RankTipsType.MianRankAll)
        {
            MainRank_ALL_SERVER_DATA = rank_data;
            Max_MainRank_ALL_RANKING = GetRankData(rankTipsType);
        }
        else
        {
            DAN_RANK_ALL_SERVER_DATA = rank_data;
            Max_DAN_RANK_ALL_RANKING = GetRankData(rankTipsType);
        }
    }

    /// <summary>Unlocks the rankings when the account is old enough, in days. The day of its creation is day 1.</summary>
    public void CheckRankUnlockStatus()
    {
        var age = (GamePara.GetServerTime().Date - GetUser().GetVal<DateTime>("createtime").Date).Days + 1;
        Is_Unlock_MainRank_All = Shows(PrestigeRanking);
        Is_Unlock_Dan_Rank_All = Shows(TierRanking);

        bool Shows(int ranking) => age >= Math.Max(GamePara.hideRankingAllServiceDay, GamePara.GetRankLimitData(ranking).GetVal("rank_hide_day", 0));
    }

    public void CheckPlayRankTips() => StartRoutine(CheckAndPlayRankTips());

    /// <summary>Shows one message if the player has a better place than before.</summary>
    public IEnumerator CheckAndPlayRankTips()
    {
        CheckRankUnlockStatus();
        var place = GetRankData(RankTipsType.MianRankAll);
        if (Is_Unlock_MainRank_All && place < Max_MainRank_ALL_RANKING)
        {
            var (before, isMilestone) = (Max_MainRank_ALL_RANKING, IsMilestone(place));
            Max_MainRank_ALL_RANKING = place;
            if (!isMilestone) ShowRankTip(LanguageValueType.全服威望排名Tips, before, place);
            // Stores a new tier now. Otherwise the next fight, even a lost one, would show a message about it.
            if (CurrentTier != Max_Rank_DAN) yield return ChangeDanRank(isTips: false);
            if (!isMilestone) yield break;
            yield return new FreeMoment(ByItself.RankNews);
            ZUITool.instance?.Open<OrderUp>()?.Open(RankToString(before), RankToString(place), "原来的名次", "新的名次");
        }
        else if (Is_Unlock_Dan_Rank_All && GetRankData(RankTipsType.DanRankAll) < Max_DAN_RANK_ALL_RANKING) yield return ChangeDanRank(isTips: true);
    }

    /// <summary>Stores the new place within the tier. If the player is in another tier, loads its ranking.</summary>
    public IEnumerator ChangeDanRank(bool isTips)
    {
        if (CurrentTier == Max_Rank_DAN)
        {
            var place = GetRankData(RankTipsType.DanRankAll);
            if (isTips) ShowRankTip(LanguageValueType.本服段位排名Tips, Max_DAN_RANK_ALL_RANKING, place);
            Max_DAN_RANK_ALL_RANKING = place;
            yield break;
        }
        var tier = Max_Rank_DAN;
        yield return GetNewRankInfo(TierRanking, 0, 1, AllServers, answer => tier = OwnTier(answer));
        if (tier == Max_Rank_DAN) yield break;
        var list = GetNewRankInfo(TierRanking, 0, ListedPlaces, AllServers, answer => ChangeRnakData(RankTipsType.DanRankAll, Others(answer)));
        yield return list;
        if (list.code != 0) yield break;
        if (isTips && tier > Max_Rank_DAN)
            ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.排名升段时提示).QelFormat(GamePara.duanweitb[tier].GetVal("name", "").Replace(",", "")));
        Max_Rank_DAN = tier;
    }

    /// <summary>Whether the place is within one of the milestones for the first time this season.</summary>
    bool IsMilestone(int place)
    {
        var key = $"{userId}/{GamePara.GetCurrentSeasonNum()}/place";
        var reached = milestones.FirstOrDefault(milestone => place <= milestone);
        if (reached == 0 || Settings.Int(key) is not 0 and var last && reached >= last) return false;
        Settings.Set(key, reached);
        Settings.Save();
        return true;
    }

    static int OwnTier(Hashtable answer) => answer.GetVal<Hashtable>("user_rank").GetVal("duanwei_id", 0);

    static void ShowRankTip(LanguageValueType ranking, int before, int now) =>
        ZUITool.instance?.ShowRankMessage(new(Language.Get(ranking), RankToString(before), RankToString(now)));

    /// <summary>Loads both rankings. If that fails, the best place stays 0, so there are no messages.</summary>
    IEnumerator InitFlushRankData()
    {
        var prestige = GetNewRankInfo(PrestigeRanking, 0, ListedPlaces, AllServers, answer => ChangeRnakData(RankTipsType.MianRankAll, Others(answer)));
        var tier = GetNewRankInfo(TierRanking, 0, ListedPlaces, AllServers, answer =>
        {
            ChangeRnakData(RankTipsType.DanRankAll, Others(answer));
            Max_Rank_DAN = OwnTier(answer);
        });
        yield return VServer.current?.manager.Hurry(prestige);
        yield return VServer.current?.manager.Hurry(tier);
        CheckRankUnlockStatus();
    }

    /// <summary>The list without the player, whose place is calculated from the prestige.</summary>
    List<Hashtable> Others(Hashtable answer)
    {
        var list = Sorted(Rows(answer["all_rank"]), "rank");
        list.RemoveData(userId, "memberid");
        foreach (var (i, entry) in list.Index()) entry["rank"] = i + 1;
        return list;
    }
}
