namespace Keepfall.LocalServer;

/// <summary>The cup road, the day's prize and the seasons.</summary>
static class RankPrizeCalls
{
    [Call]
    static object GetDuanweiBoxPrizeInfo(Player player) => new
    {
        duanweiprized = player.Get<RankPrizes>().Taken.Join('|'),
        season_prize_status = player.Get<Seasons>().PrizeTaken ? 2 : 0,
        is_day_prize = player.Get<RankPrizes>().DayPrizeWaits ? 0 : 1,
    };

    /// <param name="choice">A hero, or the number of a choice card's item.</param>
    /// <param name="ignored">Comes with chests.</param>
    [Call]
    static Hashtable GetAward(Player player, int level, int choice, int ignored = 0) => player.Get<RankPrizes>().TakeFromRoad(level, choice).ToTable();

    [Call]
    static Hashtable GetDayDanweiPrize(Player player, int ignored) => player.Get<RankPrizes>().TakeDayPrize().ToTable();

    [Call]
    static Hashtable GetSeasonDuanweiPrize(Player player) => player.Get<Seasons>().TakePrize().ToTable();

    /// <summary>Tells of a season's turn until the client has shown it; otherwise nothing.</summary>
    [Call]
    static object? SeasonIsUpload(Player player) => player.Get<Seasons>().Untold is { } turn
        ? new
        {
            before_weiwang = turn.Before,
            after_weiwang = turn.After,
            old_weiwang = turn.Before,
            rank = turn.Place,
            prize = Prizes.ParseSaved(turn.Prizes).ToTable(),
            box = turn.Chest == 0 ? null : new Hashtable(Prizes.ParseSaved(turn.Contents).ToTable()) { ["boxid"] = turn.Chest },
        }
        : null;

    [Call]
    static void SeasonIsShown(Player player) => player.Get<Seasons>().Untold = null;
}
