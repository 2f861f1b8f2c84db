using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>Lets trees run whose nodes aren't written yet: others take their places and only show what would happen.</summary>
static class StandIns
{
    static StandIns() => DataTypes.Add(typeof(StandIns).Assembly);

    public static void Take(NFTreeInfo tree)
    {
        foreach (var node in tree.actions.Values)
        {
            if (DataTypes.Named(node.className ?? "")?.IsAssignableTo(typeof(NFAction)) == true) continue;
            var parameters = string.Join("  ", (node.fieldNames ?? []).Zip(node.fieldVals ?? [], (name, value) => $"{name} {(value is object[] list ? string.Join(",", list) : value)}"));
            (node.fieldNames, node.fieldVals) = (["playsFor", "parameters"], [node.className, parameters]);
            node.className = typeof(StandInNode).FullName;
        }
    }
}
