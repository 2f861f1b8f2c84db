/*
 * Compares the maps in the opened newpve bundle with the rows of the content tables and with the
 * opened assets, and returns what doesn't fit as errors. Check loads tables and maps once, then
 * passes each map to Problems, for its pictures, cells and ids, and to LeftOver, which plays it
 * through; ProblemsOf looks at the stories afterwards. The bundles must be open before Check is
 * called, because maps and pictures are looked up there and not in the content folder.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Checks the exploration's maps: that they fit together with the tables, and that each can be played to its end. Runs when all bundles are built.
/// </summary>
public static class ExplorationMaps
{
    const string Bundle = "newpve";

    /// <summary>The tables whose rows the maps name.</summary>
    static readonly string[] named = ["pve_guanka_conf", "pve_map_prize", "pve_stone_info"];

    public static List<ContentError> Check(string contentDir)
    {
        List<ContentError> errors = [];
        // Content without these folders has nothing to compare and gives no errors. Going on would
        // fail at First below, which throws when no bundle of that name is open.
        if (!Directory.Exists(Path.Combine(contentDir, Bundle, "map")) || !Directory.Exists(Path.Combine(contentDir, "tables"))) return errors;
        var tables = named.ToDictionary(
            static table => table, table => CheckedRow.Of(contentDir, "exploration/" + table).ConvertAll(static row => row.Text("id")).ToHashSet());
        var bundle = Assets.Opened.First(static bundle => bundle.Name == Bundle);
        var maps = PveMapFiles.Read(bundle);
        foreach (var (level, map) in maps)
        {
            var file = Path.Combine(contentDir, Bundle, "map", level + ".xml");
            errors.AddRange(Problems(map, tables).Concat(LeftOver(map)).Select(problem => new ContentError(file, 1, problem)));
        }
        errors.AddRange(CheckedRow.Of(contentDir, "exploration/polt").SelectMany(story => ProblemsOf(story, maps).Select(story.Error)));
        return errors;
    }

    /// <summary>A story has a panel, and takes away what stands on its map.</summary>
    static IEnumerable<string> ProblemsOf(CheckedRow story, Dictionary<string, PveMap> maps)
    {
        if (Assets.Find("pvestory", "pvestory", story.Text("id")) is null) yield return "has no template in pvestory";
        // The cells are separated by "|"; an empty text gives no cells and so no problem.
        foreach (var place in story.Text("decorate").Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (!maps[story.Text("map_id")].ornaments.Exists(ornament => ornament.pos == GridPos.Parse(place)))
                yield return $"decorate: nothing stands at {place} on the map {story.Text("map_id")}";
    }

    static IEnumerable<string> Problems(PveMap map, Dictionary<string, HashSet<string>> tables)
    {
        if (Assets.Find(Bundle, "bg", map.bgPath) is null) yield return $"there is no picture {map.bgPath} in newpve/bg";
        foreach (var name in map.ornaments.Select(static ornament => ornament.spName).Distinct())
            if (Assets.Find(Bundle, "ornament", name) is null) yield return $"there is no picture {name} in newpve/ornament";

        if (map.IsCovered(map.start)) yield return "the hero starts under the region's panel";
        // Grows with each item's cells, so an overlap is reported for the later of two items: if
        // both cover one cell, the first adds it and the second's Add returns false. Any stops at
        // the first bad cell, so the item's remaining cells aren't claimed.
        HashSet<GridPos> taken = [.. map.obstacles, map.start];
        HashSet<(Type, string)> ids = [];
        foreach (var item in map.Items)
        {
            // The type belongs to the key, so items of different types may share an id.
            if (!ids.Add((item.GetType(), item.id))) yield return $"{Name(item)} is there twice";
            if (item.GetGridPosList().Any(cell => !cell.IsWithin(map.mapMinPos, map.mapMaxPos) || !taken.Add(cell)))
                yield return $"{Name(item)} stands on a cell that isn't free";
            if (map.IsCovered(item.pos)) yield return $"{Name(item)} stands under the region's panel";
            // A prefab or a plain picture is enough; only an item with neither is reported.
            if (Assets.Find(Bundle, "itemprefab", item.GetModel().spName) is null && Assets.Find(Bundle, "item", item.GetModel().spName) is null)
                yield return $"{Name(item)} has no picture {item.GetModel().spName}";
        }
        foreach (var monster in map.monsters)
        {
            if (!tables["pve_guanka_conf"].Contains(monster.pveId)) yield return $"{Name(monster)}: pve_guanka_conf has no level {monster.pveId}";
            if (!tables["pve_map_prize"].Contains(monster.prize)) yield return $"{Name(monster)}: pve_map_prize has no row {monster.prize}";
        }
        foreach (var god in map.gods)
        {
            if (!tables["pve_stone_info"].Contains(god.id)) yield return $"{Name(god)} isn't in pve_stone_info";
            if (map.FindsOf(god).Sum(static find => find.godRate) == 0) yield return $"{god.rangeName} has no points";
        }
        foreach (var find in map.gods.SelectMany(map.FindsOf).OfType<PveAsset>())
            if (find is { flushTime: > 0, godRate: > 0 })
                yield return $"{Name(find)} comes back, so it can't have points: its region would fall below 100 % again";
        foreach (var find in ((IEnumerable<PveFind>)[.. map.monsters, .. map.assets]).Where(find => map.GetGod(find.godId) is null))
            yield return $"{Name(find)}: there is no waystone {find.godId}";
    }

    /// <summary>Plays the map: takes whatever can be reached, until nothing more can. Names the rest.</summary>
    public static IEnumerable<string> LeftOver(PveMap map)
    {
        // Holds what has been taken so far. Each round adds at least one item that wasn't in it or
        // ends the loop, so there is at most one round more than there are items.
        HashSet<PveItemBase> done = [];
        while (true)
        {
            // Worked out anew each round, because the cells that can be reached depend on what is
            // already taken.
            var reached = map.Reach(map.start, done.Contains).Keys;
            // A waystone can be taken only after all its finds, so one find out of reach leaves
            // the waystone over as well, and both are named. ToList settles the round before done
            // grows, since the filter itself reads done.
            var next = map.Items.Where(
                item => !done.Contains(item) && item.IsBeside(reached) && (item is not PveGod god || map.FindsOf(god).All(done.Contains))).ToList();
            if (next.Count == 0) break;
            done.UnionWith(next);
        }
        return map.Items.Except(done).Select(static item => $"{Name(item)} can't be reached");
    }

    static string Name(PveItemBase item) => $"{item.modelId} {item.id} at {item.pos.X},{item.pos.Y}";
}
