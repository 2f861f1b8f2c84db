/*
 * Builds the loosely typed rows and row lists that tests hand over in place of server tables; a
 * repeated key keeps its last value.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>Tables as servers send them.</summary>
static class ServerData
{
    public static Hashtable Row(params (string Key, object? Value)[] entries)
    {
        var row = new Hashtable();
        foreach (var (key, value) in entries) row[key] = value;
        return row;
    }

    public static object?[] Rows(params object?[] rows) => rows;
}
