namespace Keepfall.LocalServer;

/// <summary>The rankings by points, of everybody and of the player's tier, and those by <see cref="Scores"/>.</summary>
static class RankingCalls
{
    const int Everybody = 1, OwnTier = 19;

    /// <param name="ranking">A row of "ranking_list_limit".</param>
    /// <param name="first">Places count from 1.</param>
    /// <param name="servers">This one or all; there is only this one.</param>
    [Call]
    static object GetNewRankInfo(Player player, int ranking, int first, int last, int servers)
    {
        // PENDING(rankings): by wins and of guilds
        var hasScores = Scores.Has(ranking);
        if (!hasScores && ranking is not (Everybody or OwnTier)) return new Hashtable();
        var own = player.Get<Standing>();
        var scores = player.Realm.Scores;
        var least = Tables.Get("ranking_list_limit")[ranking].Int("limit_num");
        var ranked = hasScores ? scores.From(ranking, least) : new Ranking(player.Realm).From(least);
        if (ranking == OwnTier) ranked = ranked.Where(entry => Standing.TierOf(entry.Points) == own.Tier);
        var entries = ranked.ToList();
        var place = entries.FindIndex(entry => entry.Id == player.Id) + 1;
        first = Math.Max(1, first);
        return new
        {
            all_rank = entries.Take(last).Skip(first - 1).Select((entry, index) => Row(Person.Find(player.Realm, entry.Id)!, first + index, entry.Points)),
            user_rank = new Hashtable(Row(Person.Of(player), place, hasScores ? scores.Of(ranking, player) : own.Points)) { ["duanwei_id"] = own.Tier },
        };

        static Hashtable Row(Person person, int rank, int score) => new()
        {
            ["rank"] = rank,
            ["memberid"] = person.Id,
            ["name"] = person.Name,
            ["head"] = person.Head,
            ["headbox"] = person.Frame,
            ["score"] = score,
        };
    }
}
