using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Castles can be built as they are written: parts that exist and stand on something, no two in one cell, at a cost that can be paid.</summary>
public sealed class CastleLayouts : ITableRule
{
    const int Width = 8;

    /// <summary>The core, which may stand anywhere.</summary>
    const int Core = 7999;

    /// <summary>Parts that float.</summary>
    static readonly int[] floating = [7033, 7103, Core];

    static readonly string[] columns =
    [
        "enemy_castle.castle_json", "doublecooperationpve_castle_conf.castle", "tutorial_conf.selfcastlejson", "tutorial_conf.othercastlejson", "bigmap_fightset.castle",
        "npc_castle.layout",
    ];

    static readonly string[] parameters = ["ThreeLeftCastle", "ThreeRightCastle", "guide_castle"];

    public void Check(TableSet tables)
    {
        var budget = tables["castle_level"].Max(level => level.Number("maxcost"));
        var parts = tables["castle_parts"].ToDictionary(part => part.Number("id"), part => new Part(part, Cells(part), part.Ids("cost").Select(int.Parse).ToArray()));
        foreach (var part in parts.Values) CheckItems(tables, part.Row);
        foreach (var name in columns)
        {
            var column = name.Split('.');
            foreach (var row in tables[column[0]]) Check(row, row.Text(column[1]), parts, budget);
        }
        foreach (var key in parameters) Check(tables.By("gamepara", "key")[key], tables.Parameter(key), parts, budget);
    }

    static (int X, int Y)[] Cells(TableRow part)
    {
        var cells = part.Text("cells").Split(';').Select(cell => ZMethodTool.Split(cell, ',', 0)).ToArray();
        if (cells.All(cell => cell is [>= 0, >= 0, >= 0 and <= 3])) return [.. cells.Select(cell => (cell[0], cell[1]))];
        part.Error("cells: each is x,y,kind, and they are separated by ;");
        return [];
    }

    /// <summary>Parts and their skins are items too.</summary>
    static void CheckItems(TableSet tables, TableRow part)
    {
        if (part.Number("id") == Core) return;
        var items = tables.By("item_conf");
        if (!items.ContainsKey(part.Text("id"))) part.Error("item_conf has no row for it");
        var own = tables["castle_parts_skin"].Where(skin => skin.Text("part_id") == part.Text("id") && skin.Number("show_weight") == 0).ToArray();
        foreach (var skin in own)
            if (!items.ContainsKey(skin.Text("item_id"))) skin.Error("item_conf has no row for it");
        if (own.Length != 1 || own[0].Text("item_id") != part.Text("init_skin")) part.Error("init_skin must be its one skin with show_weight 0");
    }

    static void Check(TableRow row, string layout, Dictionary<int, Part> parts, int budget)
    {
        // "<self>" is the player's own castle.
        if (layout is "" or "<self>") return;
        var taken = new HashSet<(int X, int Y)>();
        var counts = new Dictionary<int, int>();
        var cost = 0;
        var placed = HashtableTool.JsonToListHt(layout)!.ConvertAll(item => (Id: item.GetVal("id", 0), X: item.GetVal("x", 0), Y: item.GetVal("y", 0)));
        foreach (var (id, x, y) in placed)
        {
            if (!parts.TryGetValue(id, out var part))
            {
                row.Error($"the castle has a part {id}, which doesn't exist");
                return;
            }
            foreach (var cell in part.Cells)
            {
                var at = (X: cell.X + x, Y: cell.Y + y);
                if (at.X is < 0 or >= Width || IsRock(at) && id != Core || !taken.Add(at)) row.Error($"part {id} can't be at {at.X},{at.Y}");
            }
            // Each further part of a kind costs its next price.
            var count = counts[id] = counts.GetValueOrDefault(id) + 1;
            if (part.Prices.Length > 0) cost += part.Prices[Math.Min(count, part.Prices.Length) - 1];
        }
        foreach (var (id, x, y) in placed)
        {
            if (floating.Contains(id)) continue;
            var below = parts[id].Cells.Where(cell => cell.Y == 0).Select(cell => (X: cell.X + x, Y: y - 1));
            if (!below.Any(cell => cell.Y < 0 || IsRock(cell) || taken.Contains(cell))) row.Error($"part {id} at {x},{y} stands on nothing");
        }
        if (cost > budget) row.Error($"the castle costs {cost}, more than any level can pay");
    }

    /// <summary>The ground that the castle grows out of.</summary>
    static bool IsRock((int X, int Y) cell) => cell is { X: < 5, Y: < 2 };

    sealed record Part(TableRow Row, (int X, int Y)[] Cells, int[] Prices);
}
