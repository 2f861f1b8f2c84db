/*
 * Checks that each parameter which reads or sets a collecter names one of a fitting type. The
 * public Check pairs parts with the collecters they can see, the private one looks the names up
 * and reports, and Fits decides. The file's collecters see only each other, while the parts of a
 * tree see the file's and the tree's.
 */
using System.Reflection;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Parameters that name a collecter name one of the type that they read or set. Names that the file doesn't define are skipped: they may be
/// collecters of the unit that runs the tree.
/// </summary>
public sealed class ValueKinds : ITreeRule
{
    /// <summary>
    /// Each of these fits any other, so a parameter that reads a float accepts an int or bool
    /// collecter, but not a string.
    /// </summary>
    static readonly HashSet<Type> numbers = [typeof(int), typeof(float), typeof(byte), typeof(bool)];

    public void Check(TreeFile file, TableSet tables)
    {
        Check(file.Collecters, file.Collecters);
        foreach (var tree in file.Trees)
            Check([.. tree.Nodes, .. tree.Transitions, .. tree.Conditions, .. tree.Collecters], [.. file.Collecters, .. tree.Collecters]);
    }

    static void Check(IEnumerable<TreePart> parts, IEnumerable<TreePart> collecters)
    {
        var values = new Dictionary<string, Type>();
        // A later entry replaces an earlier one. The tree's collecters come after the file's, so a
        // tree's own hides one of the same name in the file.
        foreach (var collecter in collecters)
            if (collecter is { Class: { } type, Info: NFClassInfo { name: { } name } }) values[name] = type;
        foreach (var part in parts)
        {
            if (part.Class is not { } type) continue;
            foreach (var (name, value) in part.Parameters)
            {
                if (ParamPlan.Of(type).Fields.GetValueOrDefault(name)?.GetCustomAttribute<NFValueNameAttribute>() is not { } named) continue;
                if (!value.IsText || !values.TryGetValue(value.Text, out var collecter) || Fits(named, collecter)) continue;
                part.Error($"{name} of {type.Name} {(named.Writes ? "sets" : "reads")} a {named.Kind.Name}, but {value.Text} is a {collecter.Name}", value);
            }
        }
    }

    static bool Fits(NFValueNameAttribute named, Type collecter)
    {
        var setable = HashtableTool.GetSubGenericType(collecter, typeof(NFCollecterSetable<>), null);
        if (named.Writes && setable is null) return false;
        // The value type is the first type argument of the generic base. The class must derive
        // from one of the two bases.
        var kind = (setable ?? HashtableTool.GetSubGenericType(collecter, typeof(NFCollecter<>), null))![0];
        return kind.IsAssignableTo(named.Kind) || named.Kind.IsAssignableTo(kind) || numbers.Contains(kind) && numbers.Contains(named.Kind);
    }
}
