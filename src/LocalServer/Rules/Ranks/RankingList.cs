namespace Keepfall.LocalServer;

/// <summary>A ranking as it was at one moment. Places count from 1.</summary>
sealed class RankingList
{
    readonly Ranking.Entry[] entries;
    readonly Dictionary<int, int> places;

    /// <summary>As clients get them, made when first asked for.</summary>
    readonly Hashtable?[] rows;

    public RankingList(IEnumerable<Ranking.Entry> sorted)
    {
        entries = [.. sorted];
        places = entries.Index().ToDictionary(static each => each.Item.Id, static each => each.Index + 1);
        rows = new Hashtable?[entries.Length];
    }

    public int Count => entries.Length;

    /// <summary>0 for somebody who isn't in it.</summary>
    public int PlaceOf(int id) => places.GetValueOrDefault(id);

    public List<Hashtable> Page(int first, int last, Func<Ranking.Entry, int, Hashtable> shape)
    {
        var page = new List<Hashtable>();
        for (var place = first; place <= Math.Min(last, Count); place++) page.Add(rows[place - 1] ??= shape(entries[place - 1], place));
        return page;
    }
}
