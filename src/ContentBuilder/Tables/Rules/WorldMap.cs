using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The world map has a row for each cell, and the castles, monsters, chests and events on it exist.</summary>
public sealed class WorldMap : ITableRule
{
    static readonly Dictionary<int, string> kinds = new() { [1] = "bigmap_castle", [2] = "bigmap_monster", [3] = "bigmap_box", [5] = "bigmap_event" };

    public void Check(TableSet tables)
    {
        foreach (var goods in tables["bigmap_goods"])
            if (kinds.TryGetValue(goods.Number("type"), out var table) && !tables.By(table).ContainsKey(goods.Text("type_id")))
                goods.Error($"type_id names {goods.Text("type_id")}, which isn't in {table}");

        var plan = tables["bigmap_plan"];
        if (ZMethodTool.Split(tables.Parameter("bigMap_latticeCount"), ',', 0) is not [var width, var height] || plan.Count != width * height)
            plan[0].Error($"{plan.Count} cells aren't the {tables.Parameter("bigMap_latticeCount")} of bigMap_latticeCount");
    }
}
