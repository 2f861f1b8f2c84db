using System.Collections;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Copies tables so that their entries have the same order in every run. .NET hashes texts differently in each process, so the same sources would
/// otherwise give different files, and clients would download what hasn't changed.
/// </summary>
sealed class SameOrder : IEqualityComparer
{
    static readonly SameOrder keys = new();

    /// <summary>The value with all tables in it copied.</summary>
    public static object? Of(object? value) => value switch
    {
        Hashtable table => Of(table),
        object[] list => Array.ConvertAll(list, Of),
        _ => value,
    };

    public static Hashtable Of(Hashtable table)
    {
        var copy = new Hashtable(table.Count, keys);
        foreach (var key in table.Keys.Cast<object>().OrderBy(key => key.ToString(), StringComparer.Ordinal)) copy[key] = Of(table[key]);
        return copy;
    }

    bool IEqualityComparer.Equals(object? x, object? y) => object.Equals(x, y);

    int IEqualityComparer.GetHashCode(object key) => key is string text ? text.Aggregate(17, (hash, letter) => hash * 31 + letter) : key.GetHashCode();
}
