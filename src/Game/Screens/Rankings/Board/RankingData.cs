using System.Collections;

namespace Keepfall.Game;

/// <summary>A ranking, by its row of "ranking_list_limit".</summary>
public sealed class RankingData(Hashtable row)
{
    readonly Dictionary<RankingFiltrationType, RankingServiceInfos> lists = [];

    public int RankingId => row.GetVal("id", 0);

    public string RankingName => row.GetVal("rank_name", "");

    /// <summary>The least score with which one is in it.</summary>
    public int MinimumReqyurenments => row.GetVal("limit_num", 0);

    /// <summary>The score's name in the rules, and that of its column.</summary>
    public string MinimumReqyurenmentsDescribe => row.GetVal("describe", "");
    public string TitleName => row.GetVal("rank_unit_title", "");

    /// <summary>The score is in points, shown with the cup or as stars.</summary>
    public bool IsShowIcon => row.GetVal("rank_unit_show_icon", false);

    public bool IsShowAllServer => row.GetVal("is_show_all_server", false);

    public RankingDisplayType CurrentRankingDisplayType => (RankingDisplayType)row.GetVal("rank_display_type", 0);

    /// <summary>The heading of the titles that it brings; empty if there are none.</summary>
    public string AwardTitle => row.GetVal("list_page_copywriting", "");

    public bool IsShowAward => AwardTitle.Length > 0;

    RankingAwardShowType AwardShowType => (RankingAwardShowType)row.GetVal("list_reward_ranking_type", 0);

    /// <summary>The first and the last place and their title, or a tier and its title.</summary>
    List<int[]> Awards => [.. ZMethodTool.SplitEntries(row.GetVal("list_reward_ranking", ""))];

    /// <summary>The title to show beside the list.</summary>
    public int AwardId(int tier) => (AwardShowType == RankingAwardShowType.Dan ? Awards.Find(award => award[0] == tier) : null)?[1] ?? Awards[0][^1];

    /// <summary>Whether the player already has what that title needs.</summary>
    public bool HasAward(int tier) => AwardShowType != RankingAwardShowType.Dan || Awards.Exists(award => award[0] == tier);

    public IEnumerable<string> AwardHintStrs => AwardShowType == RankingAwardShowType.Dan ? [row.GetVal("reward_reminder_text", "")]
        : Language.Get(LanguageValueType.排行榜称号奖励页签文案第一条).Split('|').Concat(Awards.Select(award =>
            row.GetVal("reward_reminder_text", "").QelFormat(award[0] == 0 ? award[1].ToString() : $"{award[0]}-{award[1]}", GamePara.GetToolName(award[2]))));

    /// <param name="age">The account's, in days; that of its creation is 1.</param>
    public bool CheckUnlock(int age) => row.GetVal("is_use", false) && age >= row.GetVal("rank_hide_day", 0)
        && (RankingId != RankingDataCenter.HallOfFame || GamePara.HalloOfFameIsStart());

    public RankingServiceInfos ListOf(RankingFiltrationType filter) => lists.TryGetValue(filter, out var list) ? list : lists[filter] = new();
}
