namespace Keepfall.LocalServer;

/// <summary>The player's ranking season. It turns once when a later one has begun, however many were missed, and never back.</summary>
[SavedAs("seasons")]
public sealed class Seasons : PlayerRecord
{
    /// <summary>For every so many points beyond these, "season_score_add" says how many are kept.</summary>
    const int CarryOverFrom = 6000;

    /// <param name="Season">The one that ended.</param>
    /// <param name="Prizes">What was granted, in the tables' form.</param>
    /// <param name="Place">In the ranking of everybody; 0 beyond the best hundred, or without a duel.</param>
    /// <param name="Chest">The chest that was opened; 0 for none.</param>
    /// <param name="Contents">What it held, in the same form.</param>
    public sealed record Settlement(int Season, int Before, int After, string Prizes, int Place = 0, int Chest = 0, string Contents = "");

    public int Season { get; private set; }

    /// <summary>Wins in the qualifying tiers.</summary>
    public int Wins { get; private set; }
    public bool PrizeTaken { get; private set; }

    /// <summary>The last turn, until the client has shown it.</summary>
    public Settlement? Untold { get; set; }

    Row Current => Tables.Get("season")[Season];

    /// <summary>The last row of a table of seasons that has begun.</summary>
    public static int At(string table, DateTimeOffset now) =>
        Tables.Get(table).LastOrDefault(row => row.Get<DateTime>("season_start") <= now.DateTime)?.Id ?? 1;

    /// <summary>Whether a season lies so far ahead that only a clock that was wrong can have begun it.</summary>
    public static bool IsFromWrongClock(string table, int season, DateTimeOffset now) => season > At(table, PastDates.Latest(now));

    public void CountWin()
    {
        if (Player.Get<Standing>().Tier >= Current.Int("rank_qualification")) Wins++;
    }

    public Prizes TakePrize()
    {
        Refuse.If(PrizeTaken, "已领取该奖励");
        Refuse.If(Wins < Current.Int("lowest_win"), "胜场不足");
        PrizeTaken = true;
        return Player.Inventory.Grant(Current.Prizes("season_rewards"));
    }

    /// <summary>With which a new season begins after so many.</summary>
    public static int PointsAfter(int points)
    {
        if (Tables.Get("duanweitb")[Standing.TierOf(points)].Int("seasonscore") is not (> 0 and var reset)) return points;
        return Tables.Parameters.Ints("season_score_add") is [> 0 and var step, var kept] ? reset + Math.Max(0, points - CarryOverFrom) / step * kept : reset;
    }

    protected override void Check() => Require(Season > 0);

    protected override void Begin() => Season = At("season", Player.Now);

    protected override void CatchUp()
    {
        var now = At("season", Player.Now);
        if (IsFromWrongClock("season", Season, Player.Now))
            for (; Season > now; Season--) Player.Realm.Forget<SeasonRanking>(Season - 1);
        if (now <= Season) return;
        // The lists are closed before anybody's points change.
        for (var season = Season; season < now; season++) SeasonRanking.Of(Player.Realm, season);
        var standing = Player.Get<Standing>();
        var (tier, before) = (Tables.Get("duanweitb")[standing.Tier], standing.Points);
        var place = Player.Get<SeasonHistory>().Heroes.Count > 0 ? SeasonRanking.Of(Player.Realm, Season).PlaceOf(Player.Id) : 0;
        Player.Get<SeasonHistory>().Turn(Season, before);
        standing.AddPoints(PointsAfter(before) - before);
        if (!PrizeTaken && Wins >= Current.Int("lowest_win"))
            Player.Get<Letters>().Send(new("赛季奖励", $"第{Season}赛季", "你在上个赛季赢够了场次，奖励忘在了桌上。"), Current.Prizes("season_rewards"));
        var paid = Player.Inventory.Grant([.. tier.Prizes("seasonprize"), .. SeasonRanking.PrizesFor(place), .. TitleOf(tier.Id)]);
        Untold = new(Season, before, standing.Points, paid.ToString(), place);
        if (paid.Chests is [var (chest, contents), ..]) Untold = Untold with { Chest = chest, Contents = contents.ToString() };
        Season = now;
        Wins = 0;
        PrizeTaken = false;
    }

    /// <summary>The title that a tier brings, if any.</summary>
    static Prizes TitleOf(int tier) =>
        [.. from pair in ZMethodTool.SplitEntries(Tables.Get("ranking_list_limit")[RankingBoard.OwnTier].Text("list_reward_ranking"))
            where pair[0] == tier select (pair[1], 1)];
}
