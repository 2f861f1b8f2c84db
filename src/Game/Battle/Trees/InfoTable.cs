using System.Collections;

namespace Keepfall.Game;

/// <summary>Helps definitions to write themselves in the form they are read from.</summary>
static class InfoTable
{
    /// <summary>Adds a table with the written form of each value; nothing when there are none.</summary>
    public static void AddAll<K, V>(this Hashtable info, string key, Dictionary<K, V>? values, Func<V, object?> write) where K : notnull
    {
        if (values is { Count: > 0 }) info[key] = new Hashtable(values.ToDictionary(entry => $"{entry.Key}", entry => write(entry.Value)));
    }
}
