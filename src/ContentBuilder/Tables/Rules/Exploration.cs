namespace Keepfall.ContentBuilder;

/// <summary>The levels of the exploration: their monsters, prizes and places.</summary>
public sealed class Exploration : ITableRule
{
    /// <summary>Levels from this id on belong to other modes and have no row in "pve_map_prize".</summary>
    const int FirstOfOthers = 1000;

    /// <summary>A "box_id" plus this is the chest's item id.</summary>
    const int FirstChest = 8000;

    public void Check(TableSet tables)
    {
        var (monsters, prizes) = (tables.By("pve_monster_nefsrvent"), tables.By("pve_map_prize"));
        var (maps, items) = (tables.By("pve_map_name"), tables.By("item_conf"));
        foreach (var level in tables["pve_guanka_conf"])
        {
            foreach (var monster in level.Text("monster_info").Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                var fields = monster.Split(',');
                if (fields.Length != 16 || fields[3].Split('*').Length != 3) level.Error($"monster_info: {monster} must have 16 fields, the fourth x*y*z");
                else if (!monsters.ContainsKey(fields[0])) level.Error($"monster_info: there is no monster {fields[0]}");
            }
            if (level.Number("id") < FirstOfOthers && !prizes.ContainsKey(level.Text("id"))) level.Error("pve_map_prize has no row for it");
        }
        foreach (var prize in tables["pve_map_prize"])
            if (FirstChest + prize.Number("box_id") is var chest && !items.ContainsKey($"{chest}")) prize.Error($"there is no item {chest} for box_id");
        foreach (var stone in tables["pve_stone_info"])
        {
            var id = stone.Text("id");
            if (!maps.ContainsKey(id[..Math.Max(id.LastIndexOf('_'), 0)])) stone.Error("its id must begin with one of pve_map_name");
        }
    }
}
