namespace Keepfall.ContentBuilder;

/// <summary>Adds the missing level-up rules of the exploration: without one of its own, a unit or skill grows there as it does in duels.</summary>
public sealed class PveGrowth : ITableRule
{
    public void Check(TableSet tables)
    {
        var own = tables["pve_skill_update"].Select(row => row.Text("skill_id")).ToHashSet();
        foreach (var row in tables["nfskilllvuprate"].Where(row => !own.Contains(row.Text("itemid"))))
            tables.Add("pve_skill_update", row with { Values = new() { ["skill_id"] = row.Text("itemid"), ["lvupvalue"] = row.Text("lvupvalue") } });
    }
}
