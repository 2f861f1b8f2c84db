using System.Collections;

namespace Keepfall.Game;

/// <summary>A pool keyed by kind. Callers pass a list of arguments whose first value is the kind.</summary>
public abstract class PoolBase<T> where T : class
{
    static Routine? _timeRecycle;
    readonly Dictionary<object, Queue<T>> ComponentPool = [];

    /// <summary>A pooled or new object of the kind; null if it is of another class or can't be created.</summary>
    public TC? Get<TC>(params ReadOnlySpan<object> datas) where TC : class, T
    {
        var component = ComponentPool.GetValueOrDefault(datas[0])?.TryDequeue(out var waiting) == true ? waiting as TC : CreateComponent<TC>(datas);
        GetComponent(component, datas);
        return component;
    }

    public void Recycle(T component)
    {
        var kind = RecycleComponent(component);
        if (!ComponentPool.TryGetValue(kind, out var queue)) ComponentPool[kind] = queue = new();
        queue.Enqueue(component);
    }

    public virtual void Clear()
    {
        ComponentPool.Clear();
        // Non-blocking: a fight may already be running.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Clears the pool after 30 seconds unless <see cref="StopTimeRecycle"/> is called first.</summary>
    public void TimeRecycle()
    {
        StopTimeRecycle();
        _timeRecycle = ZUserData.instance!.StartRoutine(ClearLater());
    }

    public void StopTimeRecycle() => _timeRecycle?.Stop();

    /// <summary>Called for a returned object; gives the kind to pool it under.</summary>
    protected abstract object RecycleComponent(T component);

    /// <summary>Prepares an object that is handed out.</summary>
    protected virtual void GetComponent(T? component, ReadOnlySpan<object> datas) { }

    protected abstract TC? CreateComponent<TC>(ReadOnlySpan<object> datas) where TC : class, T;

    IEnumerator ClearLater()
    {
        yield return new WaitSeconds(30);
        Clear();
    }
}
