namespace Keepfall.Game;

/// <summary>Lets trees run whose nodes aren't written yet: others take their places and only show what would happen.</summary>
public static class StandIns
{
    /// <summary>Takes the places in all trees of a unit.</summary>
    public static void Take(NFExt extension)
    {
        foreach (var node in (extension.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>()).SelectMany(static tree => tree.actions.Values))
        {
            if (DataTypes.Named(node.className ?? "")?.IsAssignableTo(typeof(NFAction)) == true) continue;
            var parameters = string.Join("  ", (node.fieldNames ?? []).Zip(node.fieldVals ?? [], (name, value) => $"{name} {(value is object[] list ? string.Join(",", list) : value)}"));
            (node.fieldNames, node.fieldVals) = (["playsFor", "parameters"], [node.className, parameters]);
            node.className = typeof(StandInNode).FullName;
        }
    }
}
