/*
 * A view that holds no columns itself: each call asks the table, so later changes show at once.
 */
using System.Collections;

namespace DOzazuDezuded;

/// <summary>A table's columns. A walk sees them as they were at its first step.</summary>
public sealed class ColumnCollection(Table table) : IColumnCollection
{
    public Table Table => table;
    public int Count => table.ColumnCount;
    public Column this[int index] => table.GetColumn(index);
    public Column? this[string columnName] => table.GetColumn(columnName);

    public Column[] ToArray() => table.GetColumns();

    public bool Contains(string columnName) => table.GetColumn(columnName) is not null;

    /// <summary>
    /// False for a column that was removed or belongs to another table.
    /// </summary>
    public bool Contains(Column column) => table.GetColumnIndex(column) >= 0;

    public IEnumerator<Column> GetEnumerator()
    {
        // Walking a copy lets the loop's body add or remove columns.
        foreach (var column in ToArray()) yield return column;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
