namespace Keepfall.Game;

/// <summary>Pools objects by definition, so that a reused object already has its parameters.</summary>
public sealed class RecordPool<T>(Func<string?, T> create) where T : NFInitAble
{
    readonly Dictionary<NFBaseInfo, Stack<T>> pools = [];

    /// <summary>Returns a pooled object, or a new one whose parameters are not yet set.</summary>
    public T Take(NFBaseInfo record) => pools.TryGetValue(record, out var pool) && pool.TryPop(out var used) ? used : create(record.className);

    /// <summary>False when the object is already in the pool.</summary>
    public bool GiveBack(NFBaseInfo record, T used)
    {
        if (!pools.TryGetValue(record, out var pool)) pools[record] = pool = new();
        if (pool.Contains(used)) return false;
        pool.Push(used);
        return true;
    }

    public void Clear() => pools.Clear();
}
