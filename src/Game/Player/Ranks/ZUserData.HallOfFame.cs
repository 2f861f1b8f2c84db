using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The best players of past seasons, and the likes given to them.</summary>
public sealed partial class ZUserData
{
    /// <summary>The row in "ranking_list_limit".</summary>
    const int HallOfFameRanking = 23;

    Dictionary<int, List<Hashtable>>? hallOfFamedata;

    /// <summary>By season, the places that the player has liked.</summary>
    readonly Dictionary<int, List<int>> likesBySeason = [];

    /// <summary>The liked places of the season that was loaded or opened last.</summary>
    public List<int> hallofFameLikedIds { get; private set; } = [];

    static int LastSeason => GamePara.GetCurrentSeasonNum() - 1;

    /// <summary>By season, the entries sorted by "rank_id".</summary>
    public Dictionary<int, List<Hashtable>>? GetHallOfFameData(bool canNull = false) => Fetched(hallOfFamedata, canNull, "名人堂数据为空");

    /// <summary>Loads a season if it isn't cached.</summary>
    public void GetSeasonHallOfFameData(int season, Action<int>? action)
    {
        if (likesBySeason.TryGetValue(season, out var liked))
        {
            hallofFameLikedIds = liked;
            action?.Invoke(season);
        }
        else RequestHallofFameData(season, action);
    }

    public QelRequest RequestHallofFameData(int season_id, Action<int>? callback = null, bool mask = true) =>
        Send("GetRankMembersInfo", [season_id], () => callback?.Invoke(season_id), data => SetHallofFameData(season_id, Record(data)), mask);

    /// <summary>Loads the last season, which is the newest in the hall of fame.</summary>
    public QelRequest RequestHallofFameDataCurrentSeason() => RequestHallofFameData(LastSeason, mask: false);

    public void SetHallofFameData(int season_id, Hashtable data)
    {
        var entries = Sorted(Rows(data["rank_info"]), "rank_id");
        likesBySeason[season_id] = hallofFameLikedIds = Ints(data, "check_info", ',');
        (hallOfFamedata ??= [])[season_id] = entries;
        CheckDot(排行榜红点);
    }

    public bool HallofFameIsLiked(int rank_id) => hallofFameLikedIds.Contains(rank_id);

    public QelRequest GiveRankLikes(int season, int rankid, Action? action = null) => Claim("GiveRankLikes", [season, rankid], null, () =>
    {
        if (likesBySeason.TryGetValue(season, out var liked) && !liked.Contains(rankid)) liked.Add(rankid);
        var entry = hallOfFamedata?.GetValueOrDefault(season)?.GetData(rankid, "rank_id");
        entry?["add_check_num"] = entry.GetVal("add_check_num", 0) + 1;
        action?.Invoke();
        CheckDot(排行榜红点);
    });

    /// <summary>Whether the hall of fame is unlocked and the player can still like somebody of the last season.</summary>
    public bool GetRankRedPoint()
    {
        if (hallOfFamedata?.GetValueOrDefault(LastSeason) is not { } entries || !GamePara.HalloOfFameIsStart()) return false;
        var ranking = GamePara.GetRankLimitData(HallOfFameRanking);
        var age = (GamePara.GetServerTime() - userInfo.GetVal<DateTime>("createtime")).Days + 1;
        return ranking.GetVal("is_use", false) && age >= ranking.GetVal("rank_hide_day", 0) && likesBySeason[LastSeason].Count < entries.Count;
    }
}
