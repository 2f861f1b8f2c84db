namespace Keepfall.LocalServer;

/// <summary>Who fights for which camp in a round, and with how many points.</summary>
sealed class CampScores(Realm realm, CampRound round)
{
    /// <param name="Since">Unix milliseconds; among equals whoever had the score first comes first.</param>
    public sealed record Entry(int Id, Camp Camp, int Score, long Since);

    /// <summary>People and residents, best first.</summary>
    public List<Entry> All => field ??=
    [
        .. realm.Database.Rows("SELECT player, camp, score, since FROM camp_scores WHERE round = $1",
                static row => new Entry(row.GetInt32(0), (Camp)row.GetInt32(1), row.GetInt32(2), row.GetInt64(3)), round.Number)
            .Concat(CampResident.Of(round).Select(each => new Entry(each.Resident.Id, each.Camp, each.ScoreAt(round, realm.Now), long.MaxValue)))
            .OrderByDescending(static entry => entry.Score).ThenBy(static entry => entry.Since).ThenBy(static entry => entry.Id),
    ];

    public static void Forget(Realm realm, int player) => realm.Database.Execute("DELETE FROM camp_scores WHERE player = $1", player);

    public int Members(Camp camp) => All.Count(entry => entry.Camp == camp);

    public int Total(Camp camp) => All.Where(entry => entry.Camp == camp).Sum(static entry => entry.Score);

    public int ScoreOf(int player) => All.Find(entry => entry.Id == player)?.Score ?? 0;

    /// <summary>The place among all, or in the own camp; 0 for who doesn't take part.</summary>
    public int PlaceOf(int player, Camp? camp = null) => 1 + All.FindAll(entry => camp is null || entry.Camp == camp).FindIndex(entry => entry.Id == player);

    public void Join(int player, Camp camp) => realm.Database.Execute(
        "INSERT INTO camp_scores VALUES ($1, $2, $3, 0, $4)", round.Number, player, (int)camp, realm.Now.ToUnixTimeMilliseconds());

    public void Add(int player, int points) => realm.Database.Execute(
        "UPDATE camp_scores SET score = score + $3, since = $4 WHERE round = $1 AND player = $2",
        round.Number, player, points, realm.Now.ToUnixTimeMilliseconds());
}
