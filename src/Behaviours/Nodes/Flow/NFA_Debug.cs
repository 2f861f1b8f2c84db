/*
 * Writes one log entry with the name, the value as text and the place it was logged from. Run
 * looks the value up and passes it to Describe, which picks a format by type and hands the
 * elements of a list to DescribeElement. Nothing is logged unless useDebug is set and a name is
 * given.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Logs a collecter of the tree or a value of the unit's row.</summary>
public sealed class NFA_Debug : NFInstantAction
{
    [NFParam] public string? debugName;
    [NFParam] public bool useDebug;

    protected override void Run(object? arg)
    {
        if (!useDebug || debugName.IsNullOrEmpty()) return;
        // A name that neither the tree nor the row knows gives an empty text, while a known one
        // without a value gives NULL.
        var text = !tree.HasCollecter(debugName) && !unit.info.ContainsKey(debugName) ? ""
            : tree.GetObjP(debugName) is { } value ? $"{Describe(value)}({value.GetType().Name})"
            : "NULL";
        Log.Info($"{debugName}\r\n{text}\r\n{unit.templateId}--{tree.name}--{id}");
    }

    static bool IsPlain(object value) => value is int or float or byte or string or Vector2 or Vector3;

    static string Describe(object value) => value switch
    {
        _ when IsPlain(value) => FormattableString.Invariant($"{value}"),
        NFUnitInfo record => record.unit.IsLive() ? $"{record.unit}   Tag:{record.tags}" : $"{record.templateId}(Destoryed)    Tag:{record.tags}",
        IList list => $"{string.Concat(list.Cast<object?>().Select(DescribeElement))}\r\n Count:{list.Count}",
        _ => HashtableTool.ToJson(value, 0),
    };

    static string DescribeElement(object? element)
    {
        // Elements that are neither records nor plain use their own ToString, not JSON; a null
        // element leaves only the spaces.
        if (element is not NFUnitInfo record) return element is not null && IsPlain(element) ? $"{Describe(element)}    " : $"{element}   ";
        var gap = record.unit.IsLive() ? "   " : "    ";
        return $"{Describe(record)}{gap}ClientID:{record.clientId}{gap}ID:{record.id}\r\n";
    }
}
