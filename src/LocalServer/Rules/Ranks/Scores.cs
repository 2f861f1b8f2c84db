namespace Keepfall.LocalServer;

/// <summary>One score a player in each ranking that isn't by points. A feature sets its own.</summary>
public sealed class Scores(Realm realm)
{
    /// <summary>Rows of "ranking_list_limit", with a resident's score.</summary>
    static readonly Dictionary<int, Func<Resident, int>> scoreOfResident = new()
    {
        [Wins] = static resident => resident.Wins,
        [Exploration] = static resident => resident.ShareOf(240),
        [Arena] = static resident => resident.ShareOf(60),
        [CastleChallenge] = static resident => resident.ShareOf(100),
    };

    public const int Wins = 2, Exploration = 8, Arena = 11, CastleChallenge = 12;

    public static bool Has(int ranking) => scoreOfResident.ContainsKey(ranking);

    /// <summary>Replaces the player's score, also a better one. Setting the same again keeps his place among equals.</summary>
    public void Set(int ranking, Player player, int value) => realm.Database.Execute(
        """
        INSERT INTO scores VALUES ($1, $2, $3, $4)
        ON CONFLICT DO UPDATE SET value = excluded.value, since = excluded.since WHERE value <> excluded.value
        """,
        ranking, player.Id, value, realm.Now.ToUnixTimeMilliseconds());

    public int Of(int ranking, Player player) =>
        realm.Database.Value<int>("SELECT value FROM scores WHERE ranking = $1 AND player = $2", ranking, player.Id);

    /// <summary>People and residents, best first; among equals whoever had the score first.</summary>
    public IEnumerable<Ranking.Entry> From(int ranking, int least)
    {
        var residents = Resident.All.Select(resident => new Ranking.Entry(resident.Id, resident.Name, scoreOfResident[ranking](resident)));
        return PeopleOf(ranking, least).Concat(residents.Where(entry => entry.Points >= least)).OrderByDescending(static entry => entry.Points);
    }

    public IEnumerable<Ranking.Entry> PeopleOf(int ranking, int least) => realm.Database.Rows(
        """
        SELECT p.id, p.name, value FROM scores JOIN players p ON p.id = player
        WHERE ranking = $1 AND value >= $2 ORDER BY value DESC, since, player LIMIT $3
        """,
        static row => new Ranking.Entry(row.GetInt32(0), row.GetString(1), row.GetInt32(2)), ranking, least, Ranking.MostPeople);

    internal void Forget(int player) => realm.Database.Execute("DELETE FROM scores WHERE player = $1", player);
}
