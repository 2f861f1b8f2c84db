namespace Keepfall.LocalServer;

/// <summary>People and residents, the one with the most points first.</summary>
public sealed class Ranking(Realm realm)
{
    internal const int MostPeople = 1000;

    public sealed record Entry(int Id, string Name, int Points);

    /// <summary>Everybody with at least so many points. It reads the database, so it doesn't see what the running call has changed.</summary>
    public IEnumerable<Entry> From(int least)
    {
        var people = realm.Database.Rows(
            """
            SELECT p.id, p.name, json_extract(json, '$.Points') AS points FROM records JOIN players p ON p.id = owner
            WHERE kind = 'standing' AND points >= $1 ORDER BY points DESC LIMIT $2
            """,
            static row => new Entry(row.GetInt32(0), row.GetString(1), row.GetInt32(2)), least, MostPeople);
        var residents = Resident.All.Select(resident => new Entry(resident.Id, resident.Name, resident.PointsOn(realm.Today)));
        return people.Concat(residents.Where(entry => entry.Points >= least)).OrderByDescending(static entry => entry.Points);
    }
}
