using System.Reflection;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>What parameters read and set by name is of the right kind, as far as the file can tell: a unit's own values may stand in another one.</summary>
public sealed class ValueKinds : ITreeRule
{
    static readonly HashSet<Type> numbers = [typeof(int), typeof(float), typeof(byte), typeof(bool)];

    public void Check(TreeFile file, TableSet tables)
    {
        Check(file.Collecters, file.Collecters);
        foreach (var tree in file.Trees)
            Check([.. tree.Nodes, .. tree.Ways, .. tree.Conditions, .. tree.Collecters], [.. file.Collecters, .. tree.Collecters]);
    }

    static void Check(IEnumerable<TreePart> parts, IEnumerable<TreePart> collecters)
    {
        var values = new Dictionary<string, Type>();
        foreach (var collecter in collecters)
            if (collecter is { Class: { } type, Info: NFClassInfo { name: { } name } }) values[name] = type;
        foreach (var part in parts)
            foreach (var (name, value) in part.Parameters)
            {
                if (part.Class is not { } type || ParamPlan.Of(type).Fields.GetValueOrDefault(name)?.GetCustomAttribute<NFValueNameAttribute>() is not { } named) continue;
                if (!value.IsText || !values.TryGetValue(value.Text, out var collecter) || Fits(named, collecter)) continue;
                part.Error($"{name} of {type.Name} {(named.Writes ? "sets" : "reads")} a {named.Kind.Name}, but {value.Text} is a {collecter.Name}", value);
            }
    }

    static bool Fits(NFValueNameAttribute named, Type collecter)
    {
        var setable = HashtableTool.GetSubGenericType(collecter, typeof(NFCollecterSetable<>), null);
        if (named.Writes && setable is null) return false;
        var kind = (setable ?? HashtableTool.GetSubGenericType(collecter, typeof(NFCollecter<>), null))![0];
        return kind.IsAssignableTo(named.Kind) || named.Kind.IsAssignableTo(kind) || numbers.Contains(kind) && numbers.Contains(named.Kind);
    }
}
