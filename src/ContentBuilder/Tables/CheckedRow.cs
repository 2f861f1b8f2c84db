using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A row of a table's source, for the checks that run when all bundles are built.</summary>
sealed class CheckedRow(string file, DataNode node)
{
    readonly Hashtable values = node.ToTable();

    /// <param name="table">With its folder, such as heroes/roleskin.</param>
    public static List<CheckedRow> Of(string contentDir, string table)
    {
        var path = Path.Combine(contentDir, "tables", table + ".json");
        return [.. DataNode.Parse(File.ReadAllBytes(path)).Items.Select(node => new CheckedRow(path, node))];
    }

    public string Text(string column) => values.GetVal(column, "");

    public ContentError Error(string message) => new(file, node.Line, $"{Text("id")} {message}");
}
