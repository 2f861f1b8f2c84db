namespace Keepfall.LocalServer;

/// <summary>One row of a table. Reading a missing column is an error unless a fallback is given.</summary>
public sealed class Row(string table, Hashtable cells)
{
    public int Id => Int("id");

    /// <summary>For rules that are shared with the client. Read only.</summary>
    internal Hashtable Cells => cells;

    public bool Has(string column) => cells[column] is not (null or "");

    public int Int(string column) => Get<int>(column);

    public int Int(string column, int fallback) => Has(column) ? Int(column) : fallback;

    public float Float(string column) => Get<float>(column);

    public string Text(string column) => Get<string>(column);

    public string Text(string column, string fallback) => Has(column) ? Text(column) : fallback;

    /// <summary>A list such as 1,2,3; empty when the column is.</summary>
    public int[] Ints(string column, char separator = ',') => Has(column) ? ZMethodTool.Split(Text(column), separator, 0) : [];

    /// <summary>A list such as 1000100,50|1000200,5; empty when the column is.</summary>
    public Prizes Prizes(string column) => LocalServer.Prizes.Parse(Text(column, ""));

    public T Get<T>(string column) =>
        cells[column] is { } value ? HashtableTool.ConvertT<T>(value)! : throw new InvalidDataException($"{table} {cells["id"]}: no column {column}");
}
