using System.Collections;

namespace Keepfall.Game;

/// <summary>Scene objects, or components with their objects, kept by name to use again. Names that nobody asked for in a while are disposed of.</summary>
public sealed class QelPool<T> where T : EngineObject
{
    readonly Func<string, T?> Create;
    readonly Action<string, T>? Init;
    readonly Action<string, T>? Retrieve;
    readonly float timeOut;
    readonly Dictionary<string, Queue<T>> _cache = [];
    readonly Dictionary<string, float> _lastTime = [];
    readonly HashSet<T> _containCache = [];

    /// <param name="create">Makes a new object for a name.</param>
    /// <param name="init">Prepares an object that is handed out.</param>
    /// <param name="retrieve">Prepares one that comes back.</param>
    /// <param name="timeOut">Seconds after which an unused name is disposed of; 0 for never.</param>
    /// <param name="parent">The component that looks for such names as long as it lives.</param>
    public QelPool(Func<string, T?> create, Action<string, T>? init, Action<string, T>? retrieve, float timeOut, Component parent)
    {
        (Create, Init, Retrieve, this.timeOut) = (create, init, retrieve, timeOut);
        if (timeOut > 0) parent.StartRoutine(DisposeUnused());
    }

    public void PreLoad(string name, int count)
    {
        for (var i = 0; i < count; i++)
            if (Create(name) is { } item) Put(item, name);
    }

    public Queue<T> GetQueue(string name)
    {
        if (!_cache.TryGetValue(name, out var queue)) _cache[name] = queue = new();
        return queue;
    }

    /// <summary>A waiting object of the name or a new one; null when none can be made.</summary>
    public T? Get(string name)
    {
        _lastTime[name] = Time.Now;
        var item = Take(name) ?? Create(name);
        if (item is not null) Init?.Invoke(name, item);
        return item;
    }

    /// <summary>Takes an object back; one that is already waiting isn't queued twice.</summary>
    public void MyDestory(T item, string name)
    {
        Retrieve?.Invoke(name, item);
        Put(item, name);
    }

    /// <summary>Destroys the waiting objects of a name. Those in use stay, and may still come back.</summary>
    public void DisposeItem(string name)
    {
        while (Take(name) is { } item) (item as SceneObject ?? ((Component)(EngineObject)item).Object).Destroy();
        _cache.Remove(name);
        _lastTime.Remove(name);
    }

    /// <summary>Forgets all waiting objects without destroying them.</summary>
    public void Clear()
    {
        _cache.Clear();
        _containCache.Clear();
        _lastTime.Clear();
    }

    void Put(T item, string name)
    {
        if (_containCache.Add(item)) GetQueue(name).Enqueue(item);
    }

    /// <summary>The first waiting object that wasn't destroyed meanwhile.</summary>
    T? Take(string name)
    {
        var queue = GetQueue(name);
        while (queue.TryDequeue(out var item))
        {
            _containCache.Remove(item);
            if (item.IsLive()) return item;
        }
        return null;
    }

    IEnumerator DisposeUnused()
    {
        var wait = new WaitSeconds(MathF.Max(timeOut / 10, .1f));
        while (true)
        {
            foreach (var (name, used) in _lastTime)
                if (Time.Now - used > timeOut) DisposeItem(name);
            yield return wait;
        }
    }
}
