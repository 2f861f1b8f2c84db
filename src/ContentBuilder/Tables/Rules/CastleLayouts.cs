using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The castles in the tables are legal at the highest castle level, and every part has a shape, an item and a first skin.</summary>
public sealed class CastleLayouts : ITableRule
{
    /// <summary>The heart of a city on the world map, which is no item.</summary>
    const int Core = 7999;

    static readonly string[] columns =
    [
        "enemy_castle.castle_json", "doublecooperationpve_castle_conf.castle", "tutorial_conf.selfcastlejson", "tutorial_conf.othercastlejson",
        "npc_castle.layout",
    ];

    static readonly string[] parameters = ["ThreeLeftCastle", "ThreeRightCastle", "guide_castle"];

    public void Check(TableSet tables)
    {
        Dictionary<int, PartShape> parts = [];
        foreach (var part in tables["castle_parts"])
        {
            CheckItems(tables, part);
            try
            {
                parts[part.Number("id")] = PartShape.FromRow(part.Values);
            }
            catch (FormatException e)
            {
                part.Error($"cells or cost can't be read: {e.Message}");
            }
        }
        // Every castle with that part would seem wrong.
        if (parts.Count < tables["castle_parts"].Count) return;
        var rules = new CastleRules(parts).AtLevel(int.MaxValue, tables["castle_level"].Select(level => level.Values));
        foreach (var name in columns)
        {
            var column = name.Split('.');
            foreach (var row in tables[column[0]]) Check(row, row.Text(column[1]), rules);
        }
        foreach (var key in parameters) Check(tables.By("gamepara", "key")[key], tables.Parameter(key), rules);
        // A city stands on a base that is as wide as the grid.
        foreach (var city in tables["bigmap_fightset"]) Check(city, city.Text("castle"), rules with { HasBase = false }, lowerBy: CastleRules.BaseRows);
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

    static void Check(TableRow row, string text, CastleRules rules, int lowerBy = 0)
    {
        // "<self>" is the player's own castle.
        if (text == "<self>") return;
        if (PlacedPart.ParseLayout(text) is not { } layout)
        {
            row.Error("the castle is no list of parts");
            return;
        }
        foreach (var fault in rules.Check(layout.ConvertAll(part => part with { Y = part.Y - lowerBy })))
            row.Error($"{fault with { Part = fault.Part with { Y = fault.Part.Y + lowerBy } }}");
    }
}
