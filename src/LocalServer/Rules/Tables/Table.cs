namespace Keepfall.LocalServer;

/// <summary>The rows of a table in the order of its file.</summary>
public sealed class Table : IReadOnlyCollection<Row>
{
    readonly Row[] rows;
    readonly Dictionary<int, Row> byId = [];

    internal Table(string name, List<Hashtable> cells)
    {
        rows = [.. cells.Select(row => new Row(name, row))];
        for (var i = 0; i < rows.Length; i++)
            if (int.TryParse(cells[i]["id"]?.ToString(), out var id)) byId[id] = rows[i];
    }

    public int Count => rows.Length;

    /// <summary>The row with this id. Ids mostly come from the client, so a missing one refuses the call.</summary>
    public Row this[int id] => Find(id) ?? throw new RefusedException("没有这一项:" + id);

    public Row? Find(int id) => byId.GetValueOrDefault(id);

    /// <summary>The first row with this value in a column, for tables that are keyed by something other than "id".</summary>
    public Row? Find(string column, int value) => Array.Find(rows, row => row.Int(column) == value);

    public IEnumerator<Row> GetEnumerator() => rows.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
