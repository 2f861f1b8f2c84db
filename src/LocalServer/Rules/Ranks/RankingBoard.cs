namespace Keepfall.LocalServer;

/// <summary>
/// The rankings as everybody sees them. Each is sorted once in "rank_list_refresh_time" seconds, so that a page never repeats a row of the one
/// before while somebody wins a duel.
/// </summary>
sealed class RankingBoard
{
    /// <summary>Rows of "ranking_list_limit"; <see cref="Scores"/> has more.</summary>
    public const int Points = 1, GuildExperience = 5, GuildStars = 6, OwnTier = 19;

    /// <summary>Those of the ranking list, which have no row and leave nobody out.</summary>
    public const int Everybody = -1, Guilds = -2;

    readonly Dictionary<(int Ranking, bool WithResidents, int Tier), RankingList> lists = [];

    /// <summary>When the lists were begun.</summary>
    public DateTimeOffset Time { get; private set; }

    /// <param name="tier">For the ranking of a tier.</param>
    public RankingList Get(Realm realm, int ranking, bool withResidents = true, int tier = 0)
    {
        if ((realm.Now - Time).Duration() >= TimeSpan.FromSeconds(Tables.Parameters.Int("rank_list_refresh_time")))
        {
            Clear();
            Time = realm.Now;
        }
        if (lists.TryGetValue((ranking, withResidents, tier), out var list)) return list;
        var entries = Sorted(realm, ranking, tier);
        return lists[(ranking, withResidents, tier)] = new(withResidents ? entries : entries.Where(entry => !IsOfResidents(ranking, entry.Id)));
    }

    public void Clear() => lists.Clear();

    public static bool IsOfGuilds(int ranking) => ranking is GuildExperience or GuildStars or Guilds;

    /// <summary>A guild as it is now, listed or not.</summary>
    public static Ranking.Entry EntryOf(Guild guild, int ranking) => new(guild.Id, guild.Name, ranking switch
    {
        GuildExperience => guild.Experience,
        GuildStars => guild.Progress.GetValueOrDefault(GuildGoal.Stars),
        _ => guild.Points,
    });

    static bool IsOfResidents(int ranking, int id) => IsOfGuilds(ranking) ? id < Guild.FirstOfPlayers : Resident.Find(id) is not null;

    static IEnumerable<Ranking.Entry> Sorted(Realm realm, int ranking, int tier)
    {
        var least = ranking > 0 ? Tables.Get("ranking_list_limit")[ranking].Int("limit_num") : 0;
        return ranking switch
        {
            Points or Everybody => new Ranking(realm).From(least),
            OwnTier => new Ranking(realm).From(least).Where(entry => Standing.TierOf(entry.Points) == tier),
            _ when IsOfGuilds(ranking) => Guild.All(realm).Select(guild => EntryOf(guild, ranking))
                .Where(entry => entry.Points >= least).OrderByDescending(static entry => entry.Points),
            _ when Scores.Has(ranking) => realm.Scores.From(ranking, least),
            _ => [],
        };
    }
}
