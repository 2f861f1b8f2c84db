/*
 * Reads a table's columns by place or name; an unknown name may give null.
 */
namespace DOzazuDezuded;

public interface IColumnCollection : IEnumerable<Column>
{
    Table Table { get; }
    int Count { get; }
    Column this[int index] { get; }
    Column? this[string columnName] { get; }

    Column[] ToArray();
    bool Contains(string columnName);
    bool Contains(Column column);
}
