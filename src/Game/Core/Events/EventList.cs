/*
 * Hides the List<T> members instead of overriding them, so the event fires only for calls made
 * through an EventList<T> reference, once the change is done.
 */
namespace Keepfall.Game;

/// <summary>A list with a change event. Only the members redeclared here raise it.</summary>
public class EventList<T> : List<T>
{
    public event Action? ListChangeHandle;

    public new T this[int index]
    {
        get => base[index];
        set
        {
            base[index] = value;
            ListChangeHandle?.Invoke();
        }
    }

    public new void Add(T item)
    {
        base.Add(item);
        ListChangeHandle?.Invoke();
    }

    public new bool Remove(T item)
    {
        var removed = base.Remove(item);
        // Raised even if the item wasn't found and nothing changed.
        ListChangeHandle?.Invoke();
        return removed;
    }

    public new void RemoveAt(int index)
    {
        base.RemoveAt(index);
        ListChangeHandle?.Invoke();
    }
}
