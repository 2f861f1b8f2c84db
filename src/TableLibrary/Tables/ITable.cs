/*
 * What a table offers: changes to its columns and rows, and queries over them. A row is made by
 * NewRow, filled, and joins the table only through AddRow.
 */
namespace DOzazuDezuded;

public interface ITable : ISerializeable
{
    IRowCollection Rows { get; }
    int RowCount { get; }
    IColumnCollection Columns { get; }
    int ColumnCount { get; }

    NewRow NewRow();
    bool AddRow(IRow row);
    bool RemoveRow(IRow row);
    Column AddColumn(string columnName, Type columnType);
    bool RemoveColumn(string columnName);
    bool RemoveColumn(Column column);
    bool SetColumnIndex(Column column, int targetIndex);
    Row[] Select(string columnName, object? value);
    Row[] Select(bool combine, params Func<ExpressionTools, IEnumerable<Row>>[] conditions);
}
