namespace Keepfall.LocalServer;

/// <summary>People and residents by points, best first; among equals whoever had them first.</summary>
public sealed class Ranking(Realm realm)
{
    internal const int MostPeople = 1000;

    public sealed record Entry(int Id, string Name, int Points);

    /// <summary>Everybody with at least so many points. It reads the database, so it doesn't see what the running call has changed.</summary>
    /// <remarks>Whoever hasn't been back since an earlier season counts with the points from which he will begin.</remarks>
    public IEnumerable<Entry> From(int least)
    {
        var season = Seasons.At("season", realm.Now);
        return Sorted(People().Select(one => one.Season == season ? one.Entry : one.Entry with { Points = Seasons.PointsAfter(one.Entry.Points) }), realm.Today)
            .Where(entry => entry.Points >= least);
    }

    /// <summary>Those who were there in a season that is over, with their last points of it.</summary>
    internal IEnumerable<Entry> AtEndOf(int season) => Sorted(
        People().Where(one => one.Season == season).Select(static one => one.Entry),
        DateOnly.FromDateTime(Tables.Get("season")[season].Get<DateTime>("season_end")));

    IEnumerable<(Entry Entry, int Season)> People() => realm.Database.Rows(
        """
        SELECT p.id, p.name, json_extract(s.json, '$.Points'), coalesce(json_extract(t.json, '$.Season'), $1)
        FROM records s LEFT JOIN records t ON t.owner = s.owner AND t.kind = 'seasons' JOIN players p ON p.id = s.owner
        WHERE s.kind = 'standing' ORDER BY json_extract(s.json, '$.PointsSince'), p.id
        """,
        static row => (new Entry(row.GetInt32(0), row.GetString(1), row.GetInt32(2)), row.GetInt32(3)), Seasons.At("season", realm.Now));

    static IEnumerable<Entry> Sorted(IEnumerable<Entry> people, DateOnly day) =>
        people.Concat(Resident.All.Select(resident => new Entry(resident.Id, resident.Name, resident.PointsOn(day))))
            .OrderByDescending(static entry => entry.Points);
}
