using System.Collections;

namespace Keepfall.Game;

/// <summary>Helper for writing definitions back to data tables.</summary>
static class InfoTable
{
    /// <summary>Adds the dictionary as a nested table, unless it is empty.</summary>
    public static void AddAll<K, V>(this Hashtable info, string key, Dictionary<K, V>? values, Func<V, object?> write) where K : notnull
    {
        if (values is { Count: > 0 }) info[key] = new Hashtable(values.ToDictionary(entry => $"{entry.Key}", entry => write(entry.Value)));
    }
}
