namespace Keepfall.Game;

/// <summary>The simplest pool: a queue and a way to make new objects.</summary>
public class VPool<T>(Func<T> create)
{
    readonly Func<T> _create = create;
    readonly Queue<T> _queue = new();

    public T Get() => _queue.TryDequeue(out var item) ? item : _create();

    public void Release(T item) => _queue.Enqueue(item);

    public void Clear(Action<T>? itemAction = null)
    {
        if (itemAction is not null)
            foreach (var item in _queue)
                itemAction(item);
        _queue.Clear();
    }
}
