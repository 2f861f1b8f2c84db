/*
 * Reads a row's cells by place, column or column name.
 */
namespace DOzazuDezuded;

public interface IRow
{
    int ElementCount { get; }
    Table Table { get; }
    Element this[int index] { get; }
    Element this[Column column] { get; }
    Element this[string columnName] { get; }
}
