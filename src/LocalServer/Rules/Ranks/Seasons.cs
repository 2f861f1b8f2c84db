namespace Keepfall.LocalServer;

/// <summary>The player's ranking season. It turns once when a later one has begun, however many were missed, and never back.</summary>
[SavedAs("seasons")]
public sealed class Seasons : PlayerRecord
{
    /// <summary>Points beyond these carry over in part.</summary>
    const int CarryOverFrom = 6000;

    /// <param name="Season">The one that ended.</param>
    /// <param name="Prizes">What was granted, in the tables' form.</param>
    /// <param name="Chest">The chest that was opened; 0 for none.</param>
    /// <param name="Contents">What it held, in the same form.</param>
    public sealed record Settlement(int Season, int Before, int After, string Prizes, int Chest = 0, string Contents = "");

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

    protected override void Begin() => Season = At("season", Player.Now);

    protected override void CatchUp()
    {
        var now = At("season", Player.Now);
        if (now <= Season) return;
        var standing = Player.Get<Standing>();
        var tier = Tables.Get("duanweitb")[standing.Tier];
        var before = standing.Points;
        Player.Get<SeasonHistory>().Turn(Season, before);
        if (tier.Int("seasonscore") is > 0 and var reset) standing.AddPoints(reset + CarriedOver(before) - before);
        if (!PrizeTaken && Wins >= Current.Int("lowest_win"))
            Player.Get<Letters>().Send(new("赛季奖励", $"第{Season}赛季", "你在上个赛季赢够了场次，奖励忘在了桌上。"), Current.Prizes("season_rewards"));
        var paid = Player.Inventory.Grant(tier.Prizes("seasonprize"));
        Untold = new(Season, before, standing.Points, paid.ToString());
        if (paid.Chests is [var (chest, contents), ..]) Untold = Untold with { Chest = chest, Contents = contents.ToString() };
        Season = now;
        Wins = 0;
        PrizeTaken = false;
    }

    /// <summary>The parameter reads: for every so many points, so many.</summary>
    static int CarriedOver(int points) =>
        Tables.Parameters.Ints("season_score_add") is [> 0 and var step, var kept] ? Math.Max(0, points - CarryOverFrom) / step * kept : 0;
}
