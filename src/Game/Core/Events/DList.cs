namespace Keepfall.Game;

/// <summary>A dictionary that also keeps its keys and values in the order they were added.</summary>
public class DList<K, V>(int count = 0) where K : notnull
{
    public readonly List<K> list = new(Math.Max(count, 0));
    public readonly List<V> valList = new(Math.Max(count, 0));
    public readonly Dictionary<K, V> dict = new(Math.Max(count, 0));

    /// <summary>The value under the key, or the type's default.</summary>
    public V? this[K key] => dict.GetValueOrDefault(key);

    public void Add(K key, V val)
    {
        list.Add(key);
        valList.Add(val);
        dict[key] = val;
    }

    /// <summary>The caller passes a key and the index that belongs to it.</summary>
    public void RemoveAt(K key, int index)
    {
        list.RemoveAt(index);
        valList.RemoveAt(index);
        dict.Remove(key);
    }

    public void Remove(K key)
    {
        if (!dict.ContainsKey(key))
            throw new KeyNotFoundException($"The key '{key}' is not in the list.");
        RemoveAt(key, list.IndexOf(key));
    }

    public void Clear()
    {
        list.Clear();
        valList.Clear();
        dict.Clear();
    }
}
