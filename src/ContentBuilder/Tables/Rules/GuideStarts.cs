/*
 * Checks each row of "xin_yindao" in two steps: its id must be a guide that Novice has steps for,
 * and the ids in its "value" must exist in the table that belongs to its trigger. The dictionary
 * of triggers decides whether the second step happens at all.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The guides are there, and so is what starts them.</summary>
public sealed class GuideStarts : ITableRule
{
    /// <summary>The table with the ids that a trigger compares with.</summary>
    static readonly Dictionary<TriggerGuiderType, string> named = new()
    {
        [TriggerGuiderType.SystemUnlock] = "system_unlock",
        [TriggerGuiderType.KillMapMonster] = "pve_guanka_conf",
        [TriggerGuiderType.NewPveMonster] = "pve_guanka_conf",
        [TriggerGuiderType.CastleCore] = "castlecore_conf",
        [TriggerGuiderType.GetTargetSkill] = "skilltemp",
    };

    public void Check(TableSet tables)
    {
        foreach (var row in tables["xin_yindao"])
        {
            if (!Novice.Steps.ContainsKey(row.Number("id"))) row.Error($"there is no guide {row.Number("id")}");
            // For a trigger that isn't in the dictionary, "value" is left unchecked. A new trigger
            // that compares with ids needs an entry there.
            if (!named.TryGetValue((TriggerGuiderType)row.Number("type"), out var table)) continue;
            foreach (var id in row.Ids("value"))
                if (!tables.By(table).ContainsKey(id)) row.Error($"value names {id}, which isn't in {table}");
        }
    }
}
