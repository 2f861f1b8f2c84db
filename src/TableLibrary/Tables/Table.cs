/*
 * Keeps two lists in step: each row in the table has one cell per column, in the columns' order.
 * Changes to the columns go through ChangeCells, which alters the cells and rebuilds the elements.
 * A new row stays outside until AddRow copies its values in. Queries either walk the table by
 * cursors or run conditions on the one ExpressionTools, whose target column Select sets before
 * each.
 */
using System.Collections;

namespace DOzazuDezuded;

/// <summary>A table that designers write: named columns, each with one type of value, and rows with a cell for each.</summary>
public sealed partial class Table : ITable, IEquatable<Table>, IEnumerable<Table.CompareRow>
{
    readonly List<Column> columns = [];
    readonly List<Row> rows = [];
    readonly ExpressionTools expressionTools;
    /// <summary>
    /// The next row's number. It only counts up, for new and loaded rows alike, so a removed row's
    /// number isn't given again.
    /// </summary>
    int rowIndex;

    public Table() : this("")
    {
    }

    public Table(string? tableName)
    {
        TableName = tableName ?? "";
        Rows = new RowCollection(this);
        Columns = new ColumnCollection(this);
        expressionTools = new(this);
    }

    public Table(string? tableName, string[] columnNames, Type[] columnTypes) : this(tableName) => AddColumns(columnNames, columnTypes);

    public string TableName { get; set; }
    public IRowCollection Rows { get; }
    public int RowCount => rows.Count;
    public IColumnCollection Columns { get; }
    public int ColumnCount => columns.Count;

    public Column AddColumn(string columnName, Type columnType)
    {
        ArgumentNullException.ThrowIfNull(columnName);
        if (GetColumn(columnName) is not null) throw new InvalidOperationException($"无法添加列,已存在该名字的列:{columnName}");
        var column = new Column(this, columnName, columnType);
        columns.Add(column);
        // The new cell goes last because the column did.
        ChangeCells(static cells => cells.Add(new()));
        return column;
    }

    public bool RemoveColumn(Column column) => RemoveColumn(column.Name);

    public bool RemoveColumn(string columnName)
    {
        var index = columns.FindIndex(column => column.Name == columnName);
        if (index < 0) return false;
        // The column goes first: the rebuild in ChangeCells reads the table's current columns.
        columns.RemoveAt(index);
        ChangeCells(cells => cells.RemoveAt(index));
        return true;
    }

    /// <param name="targetIndex">Where the column stands afterwards.</param>
    public bool SetColumnIndex(Column column, int targetIndex)
    {
        var index = GetColumnIndex(column);
        if (index < 0 || targetIndex < 0 || targetIndex >= ColumnCount) return false;
        Move(columns, index, targetIndex);
        ChangeCells(cells => Move(cells, index, targetIndex));
        return true;
    }

    public NewRow NewRow() => new(this, rowIndex++);

    /// <returns>False for a row of another table, or one that was added already.</returns>
    public bool AddRow(IRow row)
    {
        // Added makes a second call with the same row return false.
        if (row is not NewRow { Added: false } made || made.Table != this) return false;
        made.Added = true;
        // Keyed by column and not by place, since columns may have moved, come or gone after the
        // row was made.
        var values = Enumerable.Range(0, made.Cells.Count).Where(i => made[i].Column is not null).ToDictionary(i => made[i].Column!, i => made[i].Value);
        // A row made for A and B with 1 and 2, added after B gave way to C, gets 1 and null. The
        // fresh cells keep later writes to the NewRow out of the table.
        rows.Add(new(this, made.RowIndex, new(columns.Select(column => new SObject(values.GetValueOrDefault(column))))));
        return true;
    }

    public bool RemoveRow(IRow row)
    {
        // The NewRow given to AddRow isn't itself in the list, so it is refused here; pass the row
        // that the table holds.
        if (row is not Row known || !rows.Remove(known)) return false;
        known.IsRemoved = true;
        return true;
    }

    public bool Equals(Table? other) => ReferenceEquals(this, other);

    public override bool Equals(object? other) => Equals(other as Table);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    /// <summary>One cursor for each row.</summary>
    public IEnumerator<CompareRow> GetEnumerator()
    {
        // Walks the live list, unlike Rows, so adding or removing a row midway makes the next step
        // throw.
        foreach (var row in rows) yield return CompareRow.At(row);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal Row[] GetRows() => [.. rows];

    internal Column[] GetColumns() => [.. columns];

    internal Row GetRow(int index) => rows[index];

    internal Column GetColumn(int index) => columns[index];

    internal Column? GetColumn(string name) => columns.Find(column => column.Name == name);

    internal int GetColumnIndex(Column column) => columns.IndexOf(column);

    /// <summary>
    /// A removed column can't be renamed, and a column's present name counts as taken.
    /// </summary>
    internal bool CanRename(Column column, string name) =>
        GetColumnIndex(column) >= 0 && GetColumn(name ?? throw new ArgumentNullException(nameof(name))) is null;

    void AddColumns(IReadOnlyList<string> names, IReadOnlyList<Type> types)
    {
        if (names.Count != types.Count) throw new ArgumentException($"{names.Count} names of columns can't go with {types.Count} types");
        for (var i = 0; i < names.Count; i++) AddColumn(names[i], types[i]);
    }

    /// <summary>
    /// Call it after the columns have changed. Each row's cells change before Update, which pairs
    /// column i with cell i.
    /// </summary>
    void ChangeCells(Action<SList<SObject>> change)
    {
        foreach (var row in rows)
        {
            change(row.Cells);
            row.Update();
        }
    }

    /// <summary>
    /// The target counts after the removal: moving 0 to 2 in A, B, C gives B, C, A.
    /// </summary>
    static void Move<T>(List<T> list, int from, int to)
    {
        var moved = list[from];
        list.RemoveAt(from);
        list.Insert(to, moved);
    }
}
