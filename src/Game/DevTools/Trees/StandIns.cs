using System.Collections;

namespace Keepfall.Game;

/// <summary>Lets trees run whose nodes aren't written yet: others take their places and only show what would happen.</summary>
public static class StandIns
{
    /// <summary>Takes the places in all trees of a unit.</summary>
    public static void Take(NFExt extension) => Take(extension.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>());

    /// <summary>The same for what a hero starts with: his own skills and his passive buff.</summary>
    public static void TakeForHero(Hashtable row)
    {
        var skills = row.GetVal("originalskills", "").Split(',').Append(row.GetVal("attackskill", "")).Append(row.GetVal("bigskill", ""));
        Take(skills.Where(GamePara.nfskill.ContainsKey).Select(ConfigFile.GetTree));
        if (row.GetVal("passivebuff", "") is { Length: > 0 } passive) Take(ConfigFile.GetExt(passive));
    }

    static void Take(IEnumerable<NFTreeInfo> trees)
    {
        foreach (var node in trees.SelectMany(static tree => tree.actions.Values))
        {
            if (DataTypes.Named(node.className ?? "")?.IsAssignableTo(typeof(NFAction)) == true) continue;
            var parameters = string.Join("  ", (node.fieldNames ?? []).Zip(node.fieldVals ?? [], (name, value) => $"{name} {(value is object[] list ? string.Join(",", list) : value)}"));
            (node.fieldNames, node.fieldVals) = (["playsFor", "parameters"], [node.className, parameters]);
            node.className = typeof(StandInNode).FullName;
            node.template = null;
        }
    }
}
