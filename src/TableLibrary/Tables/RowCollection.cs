using System.Collections;

namespace DOzazuDezuded;

/// <summary>A table's rows. A walk sees them as they were at its first step.</summary>
public sealed class RowCollection(Table table) : IRowCollection
{
    public Table Table => table;
    public IColumnCollection Columns => table.Columns;
    public int Count => table.RowCount;
    public Row this[int index] => table.GetRow(index);

    public Row[] ToArray() => table.GetRows();

    public IEnumerator<Row> GetEnumerator()
    {
        foreach (var row in ToArray()) yield return row;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
