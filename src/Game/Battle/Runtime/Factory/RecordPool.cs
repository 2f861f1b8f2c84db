namespace Keepfall.Game;

/// <summary>Objects that trees and units have given back, each kept for the definition that it was made for and whose parameters it has.</summary>
public sealed class RecordPool<T>(Func<string?, T> create) where T : NFInitAble
{
    readonly Dictionary<NFBaseInfo, Stack<T>> pools = [];

    /// <summary>The one given back last, or a new one that still needs its parameters.</summary>
    public T Take(NFBaseInfo record) => pools.TryGetValue(record, out var pool) && pool.TryPop(out var used) ? used : create(record.className);

    /// <summary>False when it is there already.</summary>
    public bool GiveBack(NFBaseInfo record, T used)
    {
        if (!pools.TryGetValue(record, out var pool)) pools[record] = pool = new();
        if (pool.Contains(used)) return false;
        pool.Push(used);
        return true;
    }

    public void Clear() => pools.Clear();
}
