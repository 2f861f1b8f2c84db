using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A row of a configuration table with the client's values, and its place in the source file.</summary>
/// <param name="LastRead">Shared by all tables; notes each cell that a rule reads.</param>
public sealed record TableRow(SourceFile File, int Line, Hashtable Values, LastCell LastRead)
{
    static readonly char[] separators = [',', '|', ';'];

    readonly HashSet<string> unreadable = [];
    bool hasMistake;

    public bool IsReadable => unreadable.Count == 0;

    public string Text(string column) => Read(column, "");

    public int Number(string column) => Read(column, 0);

    /// <summary>All ids in a column, whichever separator it uses. Empty ones, 0 and -1 mean none.</summary>
    public IEnumerable<string> Ids(string column) => Text(column).Split(separators).Where(id => id is not ("" or "0" or "-1"));

    /// <summary>Reports a mistake. What a rule says about a column that can't be read only follows from that, so it is left out.</summary>
    public void Error(string message)
    {
        if (unreadable.Count > 0 && message.Split(' ', ':', ',').Any(unreadable.Contains)) return;
        hasMistake = true;
        File.Error(message, Line);
    }

    /// <summary>Reports columns that are missing or have the wrong kind of value.</summary>
    public void Unreadable(string message, params IEnumerable<string> columns)
    {
        Error(message);
        unreadable.UnionWith(columns);
    }

    /// <summary>Runs a check of this row. When it stumbles, the row can't be read, and the other rows are still checked.</summary>
    public void Try(Action check)
    {
        try
        {
            check();
        }
        catch (Exception e)
        {
            // Another rule may have told already over what.
            if (!hasMistake) Error($"can't be read: {e.Message}");
        }
    }

    T Read<T>(string column, T fallback)
    {
        (LastRead.Row, LastRead.Column) = (this, column);
        return Values.GetVal(column, fallback)!;
    }
}
