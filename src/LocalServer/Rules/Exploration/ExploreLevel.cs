namespace Keepfall.LocalServer;

/// <summary>What a player has done on one map at one difficulty.</summary>
public sealed class ExploreLevel
{
    /// <param name="At">Unix seconds of the last time.</param>
    /// <param name="Stars">Of a monster.</param>
    public sealed record Found([property: UnixSeconds] long At, int Stars = 0);

    /// <summary>The hero's cell.</summary>
    public int X { get; set; }
    public int Y { get; set; }

    /// <summary>Ids of the woken ones.</summary>
    public List<string> Waystones { get; init; } = [];

    public Dictionary<string, Found> Assets { get; init; } = [];

    public Dictionary<string, Found> Monsters { get; init; } = [];

    /// <summary>Rows of "pve_star_prize" that were taken.</summary>
    public List<int> StarPrizes { get; init; } = [];

    public int Stars => Monsters.Values.Sum(static monster => monster.Stars);

    /// <summary>Unix seconds at which it comes back; 0 for never.</summary>
    public static long ReturnOf(PveFind find, Found found) => find.flushTime == 0 ? 0 : found.At + find.flushTime;

    /// <summary>The share of monsters, waystones and things that don't come back; exactly 1 at the end.</summary>
    public float ShareOf(PveMap map)
    {
        var once = map.assets.FindAll(static asset => asset.flushTime == 0);
        var done = Monsters.Count + Waystones.Count + once.Count(asset => Assets.ContainsKey(asset.id));
        return (float)done / (map.monsters.Count + map.gods.Count + once.Count);
    }

    public bool IsFinished(PveMap map) => map.gods.TrueForAll(god => Waystones.Contains(god.id));

    /// <summary>Whether all points of a waystone's region are found.</summary>
    public bool IsExplored(PveMap map, PveGod god) => map.FindsOf(god).All(find => find.godRate == 0 || IsGone(find));

    /// <summary>Whether the hero can walk there.</summary>
    public bool CanReach(PveMap map, GridPos cell) => Reach(map).ContainsKey(cell);

    /// <summary>Whether the hero can stand next to an item. He may have stopped on his way there, so how near he is doesn't count.</summary>
    public bool IsBeside(PveMap map, PveItemBase item) => item.IsBeside(Reach(map).Keys);

    /// <summary>All cells to which the hero can walk, with the steps to each.</summary>
    public Dictionary<GridPos, int> Reach(PveMap map) => map.Reach(new(X, Y), IsGone);

    /// <summary>What was found once never blocks again here, so that clocks can't disagree on it.</summary>
    bool IsGone(PveItemBase item) => item switch
    {
        PveMonster => Monsters.ContainsKey(item.id),
        PveAsset => Assets.ContainsKey(item.id),
        _ => Waystones.Contains(item.id),
    };
}
