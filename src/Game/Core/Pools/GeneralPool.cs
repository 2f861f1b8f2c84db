namespace Keepfall.Game;

/// <summary>A FIFO pool of plain objects. Returning one that is already pooled doesn't queue it twice.</summary>
public class GeneralPool<T> where T : class
{
    readonly Func<T>? Create;
    readonly Func<int, T>? Create_Param;
    readonly Func<T, T>? Init;
    readonly Func<T, T>? Retrieve;
    readonly Queue<T> cache = new();
    readonly HashSet<T> queued = [];

    public GeneralPool(Func<T> create, Func<T, T>? init = null, Func<T, T>? retrieve = null)
    {
        Create = create;
        Init = init;
        Retrieve = retrieve;
    }

    /// <summary>A pool whose new objects are made with the size that <see cref="Get(int)"/> asks for.</summary>
    public GeneralPool(Func<int, T> create, Func<T, T>? init = null, Func<T, T>? retrieve = null)
    {
        Create_Param = create;
        Init = init;
        Retrieve = retrieve;
    }

    public int Count => cache.Count;

    public T Get() => Prepare(Take() ?? (Create is null ? Create_Param!(0) : Create()));

    /// <summary>A queued object is handed out whatever its size; <paramref name="len"/> is for a new one.</summary>
    public T Get(int len) => Prepare(Take() ?? (Create_Param is null ? Create!() : Create_Param(len)));

    public void Set(T? t)
    {
        if (t is null)
            return;
        if (Retrieve is not null)
            t = Retrieve(t);
        if (queued.Add(t))
            cache.Enqueue(t);
    }

    /// <summary>Returns all the dictionary's values to the pool and clears it.</summary>
    public void ClearDict<K>(Dictionary<K, T> dict) where K : notnull
    {
        foreach (var item in dict.Values)
            Set(item);
        dict.Clear();
    }

    T? Take()
    {
        if (!cache.TryDequeue(out var item))
            return null;
        queued.Remove(item);
        return item;
    }

    T Prepare(T item) => Init is null ? item : Init(item);
}
