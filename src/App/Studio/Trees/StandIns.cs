using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>Lets trees run whose classes aren't written yet: others take their places and only show what would happen.</summary>
static class StandIns
{
    static StandIns() => DataTypes.Add(typeof(StandIns).Assembly);

    public static void Take(NFTreeInfo tree)
    {
        foreach (var node in tree.actions.Values) Take(node, typeof(NFAction), typeof(StandInNode));
        foreach (var way in tree.transitions) Take(way, typeof(NFTransition), typeof(StandInWay));
        foreach (var condition in tree.conditions?.Values ?? Enumerable.Empty<NFClassInfo>()) Take(condition, typeof(NFCondition), typeof(StandInCondition));
        foreach (var collecter in tree.collecters?.Values ?? Enumerable.Empty<NFClassInfo>()) Take(collecter, typeof(NFCollecterBase), typeof(StandInValue));
    }

    public static void Take(NFBaseInfo part, Type kind, Type standIn)
    {
        if (DataTypes.Named(part.className ?? "")?.IsAssignableTo(kind) == true) return;
        var parameters = string.Join("  ", (part.fieldNames ?? []).Zip(part.fieldVals ?? [], (name, value) => $"{name} {(value is object[] list ? string.Join(",", list) : value)}"));
        (part.fieldNames, part.fieldVals) = (["playsFor", "parameters"], [part.className, parameters]);
        part.className = standIn.FullName;
    }
}
