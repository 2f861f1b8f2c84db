/*
 * Checks the exploration tables against each other and against the limits of the field. The
 * lookups are made once at the start, and the levels take up most of the work: each one's hero
 * factors, winning condition, monsters and prize row. Shorter loops then check chests, level
 * factors and stones, independently of the levels.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The levels of the exploration: their monsters, prizes and places.</summary>
public sealed class Exploration : ITableRule
{
    /// <summary>Levels from this id on belong to other modes and have no row in "pve_map_prize".</summary>
    const int FirstOfOthers = 1000;

    /// <summary>A "box_id" plus this is the chest's item id.</summary>
    const int FirstChest = 8000;

    /// <summary>A "type_1" of "pve_tiaojian", and a "type_2".</summary>
    const int Win = 1, NoMonsterLeft = 0;

    /// <summary>Factors of the player's hero: without one it would be 0.</summary>
    static readonly string[] heroFactors = ["player_attack", "player_life", "player_lingli", "player_cd"];

    public void Check(TableSet tables)
    {
        var (monsters, prizes) = (tables.By("pve_monster_nefsrvent"), tables.By("pve_map_prize"));
        var (maps, items) = (tables.By("pve_map_name"), tables.By("item_conf"));
        var conditions = tables.By("pve_tiaojian");
        // The second number of "move_deadline" is the largest x at which a monster may appear.
        var rightEdge = ZMethodTool.Split(tables.Parameter("move_deadline"), ',', 0f)[1];
        foreach (var level in tables["pve_guanka_conf"]) level.Try(() =>
        {
            // A missing factor reads as 0 and is reported like a written 0.
            foreach (var factor in heroFactors)
                if (level.Values.GetVal(factor, 0f) <= 0) level.Error($"{factor} must be above 0");
            // Other conditions may stand in "end_task" as well; only those with the winning
            // "type_1" are counted, and none is as wrong as two.
            var wins = level.Ids("end_task").Select(id => conditions[id]).Where(condition => condition.Number("type_1") == Win).ToArray();
            if (wins.Length != 1) level.Error("end_task must have one condition that wins, as any of several would");
            foreach (var monster in level.Text("monster_info").Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                var fields = monster.Split(',');
                // The count of fields is tested first because the later branches index up to field
                // 14. Only the first fault of an entry is reported. For a row of monsters the last
                // one's x is the start plus the step times the count less one: start 10, step 2
                // and count 4 give 10 + 3 * 2 = 16, which must not exceed the right edge.
                if (fields.Length != 16 || fields[3].Split('*').Length != 3) level.Error($"monster_info: {monster} must have 16 fields, the fourth x*y*z");
                else if (!monsters.ContainsKey(fields[0])) level.Error($"monster_info: there is no monster {fields[0]}");
                else if (fields[10] == "1" && fields[14] == "-1" && wins.Any(condition => condition.Number("type_2") == NoMonsterLeft))
                    level.Error("monster_info: a wave without end can't all be beaten");
                else if (fields[9] == "1" && NewPveData.PlaceOf(fields[3]).X + (fields[12].GetStrVal(0) - 1) * NewPveData.PlaceOf(fields[11]).X > rightEdge)
                    level.Error($"monster_info: the last of {monster} would die at once, as they come beyond the right edge");
            }
            if (level.Number("id") < FirstOfOthers && !prizes.ContainsKey(level.Text("id"))) level.Error("pve_map_prize has no row for it");
        });
        foreach (var prize in tables["pve_map_prize"])
        {
            // A "box_id" of 3 asks for item 8003.
            var chest = $"{FirstChest + prize.Number("box_id")}";
            if (!items.ContainsKey(chest)) prize.Error($"there is no item {chest} for box_id");
        }
        foreach (var rate in tables["pve_lv_yazhi"])
            if (rate.Values.GetVal("param", 0f) < 1) rate.Error("param is the factor for each level more: below 1, better cards would hit less hard");
        foreach (var stone in tables["pve_stone_info"])
        {
            var id = stone.Text("id");
            // The map's name is all before the last underscore: "a_b_3" belongs to "a_b".
            // LastIndexOf gives -1 without an underscore, and Max turns that into an empty slice
            // where the range would otherwise throw.
            if (!maps.ContainsKey(id[..Math.Max(id.LastIndexOf('_'), 0)])) stone.Error("its id must begin with one of pve_map_name");
        }
    }
}
