/*
 * Reads a table's rows by place, along with its columns.
 */
namespace DOzazuDezuded;

public interface IRowCollection : IEnumerable<Row>
{
    Table Table { get; }
    IColumnCollection Columns { get; }
    int Count { get; }
    Row this[int index] { get; }

    Row[] ToArray();
}
