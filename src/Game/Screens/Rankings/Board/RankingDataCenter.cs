using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The rankings that are open to the player, the one he looks at, and what was loaded of each. It outlives the dialog.</summary>
public static class RankingDataCenter
{
    public const int PointsRanking = 1, TierRanking = 19, HallOfFame = 23, HallPlate = 9;

    const int LocatedText = 868;

    /// <summary>From here on the server's place counts, not that worked out from the player's present points.</summary>
    const int MostOwnPoints = 5999;

    /// <summary>Plates that belong to a system and open with it.</summary>
    static readonly Dictionary<int, SystemType> systems = new()
    {
        [2] = SystemType.公国,
        [3] = SystemType.巅峰对决,
        [6] = SystemType.关卡,
        [7] = SystemType.战塔大作战,
    };

    [OfPlayer] static List<RankingData>? rankings;
    [OfPlayer] static int chosen;
    [OfPlayer] static DateTime located;

    /// <summary>Of the last request.</summary>
    [OfPlayer] public static RankingFiltrationType CurrentFiltrationType = RankingFiltrationType.AllService;

    /// <summary>How far the menu was scrolled.</summary>
    [OfPlayer] public static float CurrentRankLeftViewY;

    /// <summary>The season that the hall of fame shows.</summary>
    public static int CurrentDisplaySeason { get; set; }

    public static int RankMaxValue => GamePara.gameConfig.GetVal("rank_max_value", 0);

    /// <summary>Seconds between two loads of an open list, and how long one that was left is shown again as it was.</summary>
    public static int FlushInterval => GamePara.gameConfig.GetVal("rank_flush_interval", 0);
    public static int ClickFlushInterval => GamePara.gameConfig.GetVal("rank_click_flush_interval", 0);

    public static string CurrentLocationName => Player.GetUser().GetVal("position", "") is { Length: > 0 } name ? name : "未知";

    public static IEnumerable<Hashtable> Locations => GamePara.rankLocationConfig.Values.OrderBy(Priority);

    static IEnumerable<RankingData> Rankings => rankings ??= [.. GamePara.rankLimitConfig.Values.OrderBy(Priority).Select(static row => new RankingData(row))];

    static int PageSize => GamePara.gameConfig.GetVal("rank_request_value", 0);

    static int AccountDay => (GamePara.GetServerTime() - Player.GetUser().GetVal<DateTime>("createtime")).Days + 1;

    public static bool AllServiceIsUnlock => AccountDay >= GamePara.hideRankingAllServiceDay;

    /// <summary>The ranking that the player looks at, first the one that the tables name.</summary>
    public static RankingData Current
    {
        get => Rankings.FirstOrDefault(static ranking => ranking.RankingId == chosen && IsOpen(ranking))
            ?? Rankings.FirstOrDefault(static ranking => ranking.RankingId == GamePara.gameConfig.GetVal("ranking_default_show", 0) && IsOpen(ranking))
            ?? Rankings.First(IsOpen);
        set => chosen = value.RankingId;
    }

    public static RankingServiceInfos CurrentList => Current.ListOf(CurrentFiltrationType);

    /// <summary>The plates with something in them, each with its rankings.</summary>
    public static IEnumerable<(Hashtable Plate, List<RankingData> Rankings)> OpenPlates() =>
        from plate in GamePara.rankConfig.OrderBy(Priority)
        let open = Rankings.Where(ranking => PlateOf(ranking) == plate.GetVal("id", 0) && IsOpen(ranking)).ToList()
        where open.Count > 0
        select (plate, open);

    public static int PlateOf(RankingData ranking) => GamePara.GetRankLimitData(ranking.RankingId).GetVal("parent_id", 0);

    /// <summary>The next open of the dialog loads the list anew, as after a season's turn.</summary>
    public static void Outdate() => rankings = null;

    /// <summary>Loads the current list from its first place on: the entries that are held, or the first page.</summary>
    public static QelRequest Renew() => Load(0, Math.Max(CurrentList.RankingInfos.Count, PageSize));

    public static QelRequest LoadNext() => Load(CurrentList.RankingInfos.Count, PageSize);

    static QelRequest Load(int held, int count)
    {
        var (ranking, filter, list) = (Current, CurrentFiltrationType, CurrentList);
        // The player's own place in these two follows from his present points, so they are loaded whole.
        var isWhole = ranking.RankingId is PointsRanking or TierRanking;
        var last = isWhole ? RankMaxValue : Math.Min(held + count, RankMaxValue);
        return ZUserData.GetNewRankInfo(ranking.RankingId, held + 1, last, (int)filter, answer =>
        {
            var entries = (answer.GetValList<Hashtable>("all_rank") ?? []).OrderBy(static entry => entry.GetVal("rank", 0)).ToList();
            list.HasMore = held + entries.Count == last && last < RankMaxValue;
            list.SelfRankInfo = answer.GetVal<Hashtable>("user_rank") ?? [];
            if (isWhole) PlaceOwn(ranking, list.SelfRankInfo, entries);
            if (isWhole && filter == RankingFiltrationType.AllService)
                Player.ChangeRnakData(ranking.RankingId == PointsRanking ? ZUserData.RankTipsType.MianRankAll : ZUserData.RankTipsType.DanRankAll, entries);
            list.RankingInfos.RemoveRange(held, list.RankingInfos.Count - held);
            list.RankingInfos.AddRange(entries);
        });
    }

    /// <summary>Moves the player to the region, unless he did so a moment ago.</summary>
    public static void SetPlayerLocationInfo(Hashtable location, Action done)
    {
        var name = location.GetVal("name", "");
        var left = GamePara.gameConfig.GetVal("rank_list_location_interval", 0) - (int)(GamePara.GetServerTime() - located).TotalSeconds;
        if (name == CurrentLocationName) Done();
        else if (left > 0) Ui.ShowMessage($"您的操作过于频繁，请{left}秒后重试");
        else Player.SetSelfLocation(location.GetVal("id", 0), () =>
        {
            located = GamePara.GetServerTime();
            Player.GetUser()["position"] = name;
            Done();
        });

        void Done()
        {
            Ui.ShowMessage(Language.Get(LocatedText, name));
            done();
        }
    }

    static bool IsOpen(RankingData ranking) =>
        ranking.CheckUnlock(AccountDay) && (!systems.TryGetValue(PlateOf(ranking), out var system) || Player.SystemIsUnlock(system));

    static int Priority(Hashtable row) => row.GetVal("priority", 0);

    /// <summary>The list is up to a minute old, so the player's own entry moves to where his present points belong.</summary>
    static void PlaceOwn(RankingData ranking, Hashtable own, List<Hashtable> entries)
    {
        var points = Player.GetUserField(UserDataFieldType.当前威望);
        if (ranking.RankingId == PointsRanking && points > MostOwnPoints) return;
        entries.RemoveData(Player.userId, "memberid");
        own["score"] = points;
        if (points >= ranking.MinimumReqyurenments)
        {
            var place = entries.FindIndex(entry => entry.GetVal("score", 0) <= points);
            entries.Insert(place < 0 ? entries.Count : place, own);
        }
        if (entries.Count > RankMaxValue) entries.RemoveRange(RankMaxValue, entries.Count - RankMaxValue);
        own["rank"] = 0;
        foreach (var (i, entry) in entries.Index()) entry["rank"] = i + 1;
    }
}
