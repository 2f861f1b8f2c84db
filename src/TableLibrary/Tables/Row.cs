namespace DOzazuDezuded;

public class Row : IRow
{
    readonly List<Element> elements = [];

    internal Row(Table table, int rowIndex, SList<SObject> cells)
    {
        (Table, RowIndex, Cells) = (table, rowIndex, cells);
        Update();
    }

    public Table Table { get; }
    public int ElementCount => Table.ColumnCount;

    /// <summary>Identifies the row for good; its position may change.</summary>
    internal int RowIndex { get; }

    /// <summary>One for each column, in their order.</summary>
    internal SList<SObject> Cells { get; }

    internal bool IsRemoved { get; set; }

    public Element this[int index] => elements[index];

    public Element this[Column column] => elements.Find(element => element.Column == (column ?? throw new ArgumentNullException(nameof(column))))
        ?? throw new ArgumentOutOfRangeException(nameof(column), $"the row has no element for this column {column.Name}");

    public Element this[string columnName] =>
        this[Table.GetColumn(columnName) ?? throw new ArgumentException($"the table has no column {columnName}", nameof(columnName))];

    /// <summary>Every change of the columns makes new elements; those handed out before are discarded.</summary>
    internal void Update()
    {
        foreach (var element in elements) element.Dispose();
        elements.Clear();
        elements.AddRange(Table.GetColumns().Select((column, i) => new Element(Table, this, column, Cells[i])));
    }
}
