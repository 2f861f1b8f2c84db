/*
 * Checks the tables of the expedition map in two stages. The goods, events and fights are checked
 * row by row for values and ids that other tables must have. CheckWays then builds the game's own
 * LatticeMap from the rows and walks it with Reach, once with everything opened and once more for
 * each monster that never returns, to see what that monster closes off.
 */
using System.Collections;
using System.Globalization;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The expedition's map is whole: everything can be reached, guards can't be driven round, and each siege has lords to beat.</summary>
public sealed class WorldMap : ITableRule
{
    /// <summary>Seconds. What was never taken counts as taken in 1970, so it must be back by now.</summary>
    const int LongestCoolDown = 1_600_000_000;

    /// <summary>Seconds from which on a monster never returns: it guards a pass.</summary>
    const int ForEver = 1_000_000_000;

    /// <summary>The part on which a lord stands.</summary>
    const string HeartStone = "7999";

    /// <summary>
    /// Maps the type of goods to the table in which type_id is looked up. Goods of a type that
    /// isn't here are passed over.
    /// </summary>
    static readonly Dictionary<int, string> kinds = new() { [1] = "bigmap_castle", [2] = "bigmap_monster", [3] = "bigmap_box", [5] = "bigmap_event" };

    public void Check(TableSet tables)
    {
        foreach (var goods in tables["bigmap_goods"])
        {
            if (!kinds.TryGetValue(goods.Number("type"), out var table)) continue;
            if (!tables.By(table).TryGetValue(goods.Text("type_id"), out var thing))
                goods.Error($"type_id names {goods.Text("type_id")}, which isn't in {table}");
            else if (thing.Number("colddown") is < 0 or >= LongestCoolDown) thing.Error($"colddown must be below {LongestCoolDown}");
        }
        CheckEvents(tables);
        CheckFights(tables);
        CheckWays(tables);
    }

    static void CheckEvents(TableSet tables)
    {
        foreach (var happening in tables["bigmap_event"])
        {
            var type = (BigMapEventType)happening.Number("event_type");
            // A value outside the enum is reported alone, since BringsGoods is asked only about
            // defined types. The comparison below fails both ways: for a missing prize and for one
            // too many.
            if (!Enum.IsDefined(type)) happening.Error("event_type must be from 1 to 16");
            else if (type.BringsGoods() != tables.By("item_conf").ContainsKey(happening.Text("prize")))
                happening.Error("an event has a prize if it is of type 4 to 12 or 16, and no other");
            // Each piece must parse, so "1;2;" is a mistake too: its last piece is empty.
            if (happening.Text("result").Split(';', ',').Any(static number => !int.TryParse(number, out _))) happening.Error("result must be numbers");
        }
        foreach (var monster in tables["bigmap_monster"])
            if (monster.Text("event_id") is not "0" and var left && !tables.By("bigmap_event").ContainsKey(left))
                monster.Error($"event_id names {left}, which isn't in bigmap_event");
    }

    static void CheckFights(TableSet tables)
    {
        foreach (var castle in tables["bigmap_castle"])
        {
            if (castle.Number("ismain") == 1) continue;
            var yield = CastleYield.Parse(castle.Text("reward"));
            if (yield.PerHour == 0 || !tables.By("item_conf").ContainsKey(yield.Item.ToString(CultureInfo.InvariantCulture)))
                castle.Error("reward must be an item, its count and up to 60 minutes, such as 1000100,30|60");
        }
        foreach (var target in tables["bigmap_castle"].Concat(tables["bigmap_monster"]))
        {
            if (target.Number("fight_type") != 1 || target.Number("ismain") == 1) continue;
            // Ids leaves out empty ids, 0 and -1, so a cityid of 0 counts as none.
            if (!target.Ids("cityid").Any()) target.Error("a fight needs a cityid");
            foreach (var city in target.Ids("cityid"))
                if (!tables.By("bigmap_fightset").ContainsKey(city)) target.Error($"cityid names {city}, which isn't in bigmap_fightset");
        }
        // Splitting gives one piece more than there are heart stones: a castle text with two of
        // them makes three pieces, which fits the role text "11;12". An empty role text still
        // counts as one lord.
        foreach (var city in tables["bigmap_fightset"])
            if (city.Text("castle").Split(HeartStone).Length - 1 != city.Text("role").Split(';').Length)
                city.Error($"each lord needs a part {HeartStone} to stand on");
    }

    static void CheckWays(TableSet tables)
    {
        var plan = tables["bigmap_plan"];
        var rows = new BigMapCells(Rows("bigmap_plan"), Rows("bigmap_goods"), Rows("bigmap_castle"), Rows("bigmap_monster"), Rows("bigmap_box"));
        var map = new LatticeMap(rows, hasFights: static _ => true);
        // Counts places, not rows, so two rows at the same x and y count once and can't make up
        // for a cell that is missing.
        var cells = plan.DistinctBy(static cell => (cell.Number("x"), cell.Number("y"))).Count();
        if (tables.Parameter("bigMap_latticeCount") != $"{map.Width},{map.Height}" || cells != map.Width * map.Height)
        {
            plan[0].Error($"the cells must be those of bigMap_latticeCount, {tables.Parameter("bigMap_latticeCount")}, each once");
            // Ways over a map with missing cells would mean nothing, so the walk is left out.
            return;
        }
        var all = Reach(map, without: null);
        foreach (var thing in map.Things)
        {
            if (thing.latticeMapType == LatticeMapType.Obstacles) continue;
            var goods = tables.By("bigmap_goods")[thing.id.ToString()];
            // Reaching one of the cells that margin 1 gives is enough. For a guard, the walk is
            // repeated with it still standing: if all has 200 cells and 199 are left, only one
            // cell was lost and the guard closes nothing off, while 150 would mean that there are
            // cells behind it.
            if (!thing.Cells(margin: 1).Any(all.Contains)) goods.Error("there is no way to it");
            else if (thing.dataHt.GetVal("colddown", 0) >= ForEver && Reach(map, thing).Count == all.Count - 1) goods.Error("the guard can be driven round");
        }

        // Ids must be unique in each of these tables, as ToDictionary throws on a second one.
        Dictionary<int, Hashtable> Rows(string table) => tables[table].ToDictionary(static row => row.Number("id"), static row => row.Values);
    }

    /// <summary>The cells to which ways lead from the start when all chests are opened and all monsters beaten, but for one.</summary>
    static HashSet<GridPos> Reach(LatticeMap map, LatticeMapData? without)
    {
        // The set holds each cell from the moment it is queued. Add returns false for a known
        // cell, so none is queued twice and the walk ends.
        HashSet<GridPos> reached = [LatticeMap.Start];
        var left = new Queue<GridPos>(reached);
        while (left.TryDequeue(out var from))
            foreach (var cell in map.Around(from, 1))
            {
                var thing = map.At(cell)?.Thing;
                // Blocks is asked as if the thing were gone, which leaves only what blocks even
                // then, and the one in without stays shut. Add comes last so that a blocked cell
                // never gets into the set.
                if ((thing is null || !thing.Blocks(isThere: false) && thing != without) && reached.Add(cell)) left.Enqueue(cell);
            }
        return reached;
    }
}
