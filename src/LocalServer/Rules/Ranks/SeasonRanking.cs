using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>The places at the end of a season, and the likes for its best three. The number of the record is that of the season.</summary>
[SavedAs("season-ranking")]
sealed class SeasonRanking : SharedRecord
{
    const int Kept = 100, Famous = 3;

    public bool IsClosed { get; private set; }

    /// <summary>Ids and points, best first.</summary>
    public List<Entry> Best { get; private set; } = [];

    /// <summary>By place.</summary>
    public Dictionary<int, int> Likes { get; } = [];

    /// <summary>
    /// Of a season that is over. Whoever asks first closes it, before any player's own season turns and changes his points, so all get their
    /// places from the same list.
    /// </summary>
    public static SeasonRanking Of(Realm realm, int season)
    {
        Refuse.Unless(season >= 1 && season < Seasons.At("season", realm.Now), "这个赛季还没有结束");
        var ranking = realm.Shared<SeasonRanking>(season);
        if (!ranking.IsClosed)
        {
            ranking.Best = [.. new Ranking(realm).AtEndOf(season).Take(Kept).Select(static entry => new Entry(entry.Id, entry.Points))];
            ranking.IsClosed = true;
        }
        return ranking;
    }

    /// <summary>0 for somebody who isn't among the best.</summary>
    public int PlaceOf(int id) => Best.FindIndex(entry => entry.Id == id) + 1;

    /// <summary>Without those whose accounts were deleted.</summary>
    public IEnumerable<(int Place, Person Person, int Points)> FamousOf(Realm realm) =>
        from each in Best.Take(Famous).Index()
        let person = Person.Find(realm, each.Item.Id)
        where person is not null
        select (each.Index + 1, person, each.Item.Points);

    /// <summary>What a place pays, from "season_place_prize": the last place of a range, then its prizes.</summary>
    public static Prizes PrizesFor(int place)
    {
        foreach (var range in place == 0 ? [] : Tables.Parameters.Text("season_place_prize").Split('|'))
            if (range.Split(':') is [var last, var prizes] && place <= int.Parse(last, CultureInfo.InvariantCulture))
                return Prizes.Parse(prizes.Replace(';', '|'));
        return new();
    }

    internal sealed record Entry(int Id, int Points);
}
