using System.Collections;
using System.Text.Json;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>All configuration tables, with the trees that their rows name.</summary>
public sealed class TableSet
{
    /// <summary>The tables of battle units. An id is in only one of them.</summary>
    public static readonly string[] UnitTables = ["nfarrow", "nfbuff", "nfrangeitem", "nfservant", "nfstage", "roletemplate"];

    readonly Dictionary<string, List<TableRow>> tables = [];
    readonly Dictionary<string, TreeFile> trees = [];
    readonly Dictionary<(string, string), Dictionary<string, TableRow>> indexes = [];

    public TableSet(IEnumerable<SourceFile> sources)
    {
        foreach (var source in sources) source.Try(0, () => Read(source));
    }

    public LastCell LastRead { get; } = new();

    public IEnumerable<string> Names => tables.Keys;

    /// <summary>The rows of a table; none when there is no such table.</summary>
    public IReadOnlyList<TableRow> this[string table] => tables.GetValueOrDefault(table) ?? [];

    public IEnumerable<TableRow> Units => UnitTables.SelectMany(table => this[table]);

    /// <summary>The rows by the text of a column; with "units" those of all units.</summary>
    public Dictionary<string, TableRow> By(string table, string column = "id")
    {
        if (indexes.TryGetValue((table, column), out var known)) return known;
        var index = new Dictionary<string, TableRow>();
        foreach (var row in table == "units" ? Units : this[table]) index.TryAdd(row.Text(column), row);
        return indexes[(table, column)] = index;
    }

    public void Add(string table, TableRow row) => tables[table].Add(row);

    /// <summary>The text of a parameter; empty when there is none.</summary>
    public string Parameter(string key) => By("gamepara", "key").GetValueOrDefault(key)?.Text("value") ?? "";

    public IEnumerable<TreeFile> Trees => trees.Values;

    /// <summary>The tree file that a row names in the column, or null.</summary>
    public TreeFile? Tree(TableRow row, string column) => Tree(row.Text(column));

    public TreeFile? Tree(string name) => trees.GetValueOrDefault(name);

    /// <summary>All tables as one value, each an array of rows.</summary>
    public Hashtable ToFile(IEnumerable<string> names)
    {
        var file = new Hashtable();
        foreach (var name in names) file[name] = this[name].Select(row => (object)row.Values).ToArray();
        return file;
    }

    void Read(SourceFile source)
    {
        var root = source.ReadJson();
        switch (source.Path.Split('/'))
        {
            case [_, "parameters.json"]:
                tables["gamepara"] = [.. root.Members.Select(entry => Pair(source, entry.Value, "key", entry.Key, "value"))];
                break;
            case [_, "texts.json"]:
                tables["language_conf"] = [.. root.Members.Select(entry => Pair(source, entry.Value, "key", int.Parse(entry.Key), "value_cn"))];
                break;
            case [_, "trees", _]:
                trees[source.Name] = new TreeFile(source, EnumNames.ToNumbers(TreeDefaults.Fill(root)));
                break;
            default:
                if (tables.ContainsKey(source.Name)) throw new ContentException($"table {source.Name} is there already");
                tables[source.Name] = [.. root.Items.Select(row => ReadRow(source, row))];
                break;
        }
    }

    TableRow Pair(SourceFile source, DataNode value, string keyColumn, object key, string valueColumn) =>
        new(source, value.Line, new Hashtable { [keyColumn] = key, [valueColumn] = value.IsText ? value.Text : Compact(value) }, LastRead);

    TableRow ReadRow(SourceFile source, DataNode node)
    {
        var values = node.ToTable();
        // The client gets lists and objects as JSON text.
        foreach (var (column, value) in node.Members)
            if (value.IsNested) values[column] = Compact(value);
        return new TableRow(source, node.Line, values, LastRead);
    }

    static string Compact(DataNode node)
    {
        using var json = JsonDocument.Parse(node.Json, new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        return HashtableTool.ToCompactJson(json.RootElement);
    }
}
