using System.Collections;

namespace Keepfall.Game;

/// <summary>A pool of scene objects or components, keyed by name. The objects of a name that goes unused for a while are destroyed.</summary>
public sealed class QelPool<T> where T : EngineObject
{
    readonly Func<string, T?> Create;
    readonly Action<string, T>? Init;
    readonly Action<string, T>? Retrieve;
    readonly float timeOut;
    readonly Component parent;
    readonly Dictionary<string, Queue<T>> _cache = [];
    readonly Dictionary<string, float> _lastTime = [];
    readonly HashSet<T> _containCache = [];
    Routine? checkTask;

    /// <param name="create">Makes a new object for a name.</param>
    /// <param name="init">Prepares an object that is handed out.</param>
    /// <param name="retrieve">Resets an object that is returned.</param>
    /// <param name="timeOut">Seconds after which an unused name is disposed of; 0 for never.</param>
    /// <param name="parent">Runs the routine that disposes of unused names.</param>
    public QelPool(Func<string, T?> create, Action<string, T>? init, Action<string, T>? retrieve, float timeOut, Component parent)
    {
        Create = create;
        Init = init;
        Retrieve = retrieve;
        this.timeOut = timeOut;
        this.parent = parent;
        StartCheck();
    }

    public void PreLoad(string name, int count)
    {
        for (var i = 0; i < count; i++)
            if (Create(name) is { } item) Put(item, name);
    }

    public Queue<T> GetQueue(string name)
    {
        // With room from the start, since an object is returned in a quiet frame.
        if (!_cache.TryGetValue(name, out var queue)) _cache[name] = queue = new(capacity: 4);
        return queue;
    }

    /// <summary>A pooled or new object; null if none can be created.</summary>
    public T? Get(string name)
    {
        _lastTime[name] = Time.Now;
        StartCheck();
        var item = Take(name) ?? Create(name);
        if (item is not null) Init?.Invoke(name, item);
        return item;
    }

    /// <summary>Returns an object to the pool; it is never queued twice.</summary>
    public void MyDestory(T item, string name)
    {
        Retrieve?.Invoke(name, item);
        Put(item, name);
    }

    /// <summary>Destroys the pooled objects of a name. Those in use may still be returned.</summary>
    public void DisposeItem(string name)
    {
        while (Take(name) is { } item) (item as SceneObject ?? ((Component)(EngineObject)item).Object).Destroy();
        _cache.Remove(name);
        _lastTime.Remove(name);
    }

    /// <summary>Forgets all pooled objects without destroying them.</summary>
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

    /// <summary>The first pooled object that hasn't been destroyed.</summary>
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

    /// <summary>The parent loses the routine whenever it is switched off, as a pooled unit is between two uses.</summary>
    void StartCheck()
    {
        if (timeOut > 0 && checkTask is not { Running: true } && parent.Object.ActiveInScene) checkTask = parent.StartRoutine(DisposeUnused());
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
