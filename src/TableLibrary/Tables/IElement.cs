/*
 * The read-only side of a cell, with an event for changes.
 */
namespace DOzazuDezuded;

public interface IElement
{
    event Action<IElement>? ElementChange;

    Table? Table { get; }
    Row? Row { get; }
    Column? Column { get; }
    object? Value { get; }
    Type? DataType { get; }
}
