/*
 * Looks up the owner of each level-up row among the units first and then the skills, and has the
 * game's own NFLvUpInfo parse every rule, so the check accepts the notation that the game reads.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Level-up rules can be read, and change columns that the unit or skill has.</summary>
public sealed class LevelUps : ITableRule
{
    public void Check(TableSet tables)
    {
        foreach (var row in tables["nfskilllvuprate"])
        {
            var id = row.Text("itemid");
            if ((tables.By("units").GetValueOrDefault(id) ?? tables.By("skilltemp").GetValueOrDefault(id)) is not { } owner)
            {
                row.Error($"itemid names {id}, which is no unit or skill");
                continue;
            }
            foreach (var rule in row.Text("lvupvalue").Split('&'))
            {
                // Rules are parsed one at a time, so a single faulty one among several joined by &
                // is named alone.
                var paths = new NFLvUpInfo(id, new() { ["lvupvalue"] = rule }, null, null, null).GetAllKey();
                // Only paths into NFLvUpInfo.TABLE are compared with the owner's columns; a path
                // into another tree passes here.
                if (paths is not [var path]) row.Error($"lvupvalue: {rule} isn't written like {NFLvUpInfo.TABLE}.attack.val=0");
                else if (path.TreeName == NFLvUpInfo.TABLE && !owner.Values.ContainsKey(path.CollectorName))
                    row.Error($"lvupvalue: {id} has no column {path.CollectorName}");
            }
        }
    }
}
