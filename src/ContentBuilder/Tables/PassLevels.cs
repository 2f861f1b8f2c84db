using System.Collections;

namespace Keepfall.ContentBuilder;

/// <summary>The battle passes take turns with the sets of prizes that "warmakeaward_config" lists, one for each of the first passes.</summary>
static class PassLevels
{
    /// <summary>Writes the levels of all passes into the table.</summary>
    public static void Repeat(TableSet tables)
    {
        TableRow[] sets = [.. tables["warmakeaward_config"]];
        if (sets.Length == 0) return;
        var (count, id) = (sets.Max(static level => level.Number("season")), sets.Max(static level => level.Number("id")));
        foreach (var pass in tables["war_order_time"].Select(static pass => pass.Number("id")).Where(pass => pass > count))
            foreach (var level in sets.Where(level => level.Number("season") == (pass - 1) % count + 1))
                tables.Add("warmakeaward_config", level with { Values = new Hashtable(level.Values) { ["id"] = ++id, ["season"] = pass } });
    }
}
