/*
 * The read-only side of a column: its table, name and type.
 */
namespace DOzazuDezuded;

public interface IColumn
{
    Table Table { get; }
    string Name { get; }
    Type ElementType { get; }
}
