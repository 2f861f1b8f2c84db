using System.Data;
using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

/// <summary>Converts configuration texts and cells to values, or to the default on failure. Enums are written as numbers.</summary>
public static class ExpandTools
{
    [return: NotNullIfNotNull(nameof(def))]
    public static T? GetStrVal<T>(this string? context, T? def = default) => context.IsNullOrEmpty() ? def : HashtableTool.ConvertT(context, def)!;

    public static List<T?> GetStrListVal<T>(this string? context, char splitChar) =>
        context.IsNullOrEmpty() ? [] : [.. context.Split(splitChar).Select(static piece => piece.GetStrVal<T>())];

    [return: NotNullIfNotNull(nameof(def))]
    public static T? GetRowVal<T>(this DataRow row, string column, T? def = default) => HashtableTool.ConvertT(row[column], def)!;
}
