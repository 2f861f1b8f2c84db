using System.Collections;

namespace Keepfall.Game;

/// <summary>Helpers of the lookups.</summary>
public static partial class GamePara
{
    /// <summary>The rows with that number in a column.</summary>
    static IEnumerable<Hashtable> With(this IEnumerable<Hashtable>? rows, string column, int value) =>
        (rows ?? []).Where(row => row.GetVal(column, 0) == value);

    /// <summary>Whether a column with a list of ids contains this one.</summary>
    static bool Lists(this Hashtable row, string column, char separator, int id) => ZMethodTool.Split(row.GetVal<string>(column), separator, 0).Contains(id);

    /// <summary>Detail lines in the order in which the screens show them.</summary>
    static List<Hashtable> InOrder(this IEnumerable<Hashtable> lines) =>
        [.. lines.OrderBy(line => line.GetVal("index", 0)).ThenBy(line => line.GetVal("id", 0))];

    /// <summary>Logs that a lookup found nothing, and returns null.</summary>
    static Hashtable? Missing(string message)
    {
        Log.Error(message);
        return null;
    }
}
