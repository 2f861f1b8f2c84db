using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A row of a configuration table with the client's values, and its place in the source file.</summary>
public sealed record TableRow(SourceFile File, int Line, Hashtable Values)
{
    static readonly char[] separators = [',', '|', ';'];

    public string Text(string column) => Values.GetVal(column, "");

    public int Number(string column) => Values.GetVal(column, 0);

    /// <summary>All ids in a column, whichever separator it uses. Empty ones, 0 and -1 mean none.</summary>
    public IEnumerable<string> Ids(string column) => Text(column).Split(separators).Where(id => id is not ("" or "0" or "-1"));

    public void Error(string message) => File.Error(message, Line);
}
