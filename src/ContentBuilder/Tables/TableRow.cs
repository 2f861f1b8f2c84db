using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A row of a configuration table as the client gets it, and where it stands.</summary>
public sealed record TableRow(SourceFile File, int Line, Hashtable Values)
{
    static readonly char[] separators = [',', '|', ';'];

    public string Text(string column) => Values.GetVal(column, "");

    public int Number(string column) => Values.GetVal(column, 0);

    /// <summary>All ids in a column, however they are separated; those that stand for none are left out.</summary>
    public IEnumerable<string> Ids(string column) => Text(column).Split(separators).Where(id => id is not ("" or "0" or "-1"));

    public void Error(string message) => File.Error(message, Line);
}
