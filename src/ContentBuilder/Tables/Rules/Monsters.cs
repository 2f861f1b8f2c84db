/*
 * Checks three groups of rows in turn: monsters that have an action_name, then the effects of all
 * monsters and shots, then the coin levels. Cells hold entries joined by |, and an entry holds
 * values joined by commas, which Entries takes apart. The coin levels are computed with the game's
 * CoinChallengeData, so that their prize is compared with the game's own result.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The monsters of the waves can do what their columns say, and all that they call comes to an end.</summary>
public sealed class Monsters : ITableRule
{
    const string AtDeath = "1";

    /// <summary>Columns with an entry for each attack, skill or call.</summary>
    static readonly string[][] lists =
    [
        ["attack_Info", "attack_condition", "attack_stop"],
        ["skill_info", "skill_start_condition", "skill_stop_condition"],
        ["zhaohuan_id", "zhaohuan_condition", "zhaohuan_info"],
    ];

    public void Check(TableSet tables)
    {
        var (trails, shots) = (tables.By("pve_attack_trail"), tables.By("pve_fushu_item"));
        foreach (var monster in tables["pve_monster_nefsrvent"].Where(monster => monster.Text("action_name").Length > 0)) monster.Try(() =>
        {
            if (monster.Number("death_time") <= 0) monster.Error("death_time must be above 0, or it dies at once");
            // Empty entries count here, unlike in Entries, since they hold a place in the list. An
            // empty column therefore has one entry and matches a column with a single value, but
            // not one such as a|b.
            foreach (var columns in lists)
                if (columns.Select(column => monster.Text(column).Split('|').Length).Distinct().Count() > 1)
                    monster.Error($"{string.Join(", ", columns)} must have equally many entries");
            // The length is tested before the third value is read, so a short entry is reported
            // instead of failing on the index.
            foreach (var attack in Entries(monster, "attack_Info"))
                if (!trails.ContainsKey(attack[0]) || attack.Length < 6 || !shots.ContainsKey(attack[2]))
                    monster.Error($"attack_Info: {string.Join(',', attack)} needs a row of pve_attack_trail first, and one of pve_fushu_item as third value");
            if (monster.Text("back_speed") is { Length: > 0 } speeds && !speeds.StartsWith("0,", StringComparison.Ordinal))
                monster.Error("back_speed: the first bracket must start at 0");
            // The first condition belongs to the first info, the second to the second, and so on.
            foreach (var (condition, info) in Entries(monster, "zhaohuan_condition").Zip(Entries(monster, "zhaohuan_info")))
                if (condition[0] == "0" && info is not [_, _, not "1", "1", _, _, _, not ("" or "0" or "-1"), ..])
                    monster.Error("zhaohuan_info: without a condition it needs a loop with an end and no count, or it never ends");
        });
        foreach (var row in tables["pve_monster_nefsrvent"].Concat(tables["pve_fushu_item"]))
            if (Entries(row, "effect_info").Any(effect => effect is [_, AtDeath, ..])) row.Error("effect_info: effects of a death show at birth");
        foreach (var level in tables["challenge_level_conf"]) level.Try(() =>
        {
            // The last value of an entry is its coins: a drop of 30 with a gold_show of 50 is
            // reported.
            if (Entries(level, "hp_gold").Concat(Entries(level, "hp_aim_gold")).Any(drop => int.Parse(drop[^1]) < level.Number("gold_show")))
                level.Error("gold_show must not be above the coins of a drop, or none fly and none are counted");
            var rules = new CoinChallengeData(level.Values);
            var coins = rules.CoinsAt(rules.FullHealth);
            if (!rules.prizes.Exists(prize => prize.type == PrizeType.coin && prize.count == coins))
                level.Error($"prize must name the {coins} coins that all of the health drops");
        });
    }

    /// <summary>
    /// An empty cell gives no entries, so the loops above pass over it. An entry that remains has
    /// at least one value, which is why its first and last can be read without a length check.
    /// </summary>
    static IEnumerable<string[]> Entries(TableRow row, string column) =>
        row.Text(column).Split('|', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(','));
}
