using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

public static partial class HashtableTool
{
    /// <summary>The short-lived tables of fight units. A table keeps its entries until it is handed out again.</summary>
    static readonly GeneralPool<Hashtable> hashtablePool = new(
        count => new Hashtable(count),
        table =>
        {
            table.Clear();
            return table;
        });

    /// <summary>An empty table from the pool; <paramref name="count"/> is the room of a new one.</summary>
    public static Hashtable CreateHt(int count) => hashtablePool.Get(count);

    /// <summary>Gives a table back to the pool. Nobody may use it after that.</summary>
    public static void Release(Hashtable? ht) => hashtablePool.Set(ht);

    /// <summary>A copy from the pool with the same keys and values.</summary>
    public static Hashtable HtClone(Hashtable ht) => Merge(CreateHt(ht.Count), ht);

    /// <summary>A new list, in which tables and arrays are copies of their own too.</summary>
    public static List<T> Clone<T>(List<T>? list)
    {
        if (list is null)
            return [];
        return typeof(T).IsAssignableTo(typeof(ICloneable))
            ? list.ConvertAll(item => item is ICloneable original ? (T)original.Clone() : item)
            : [.. list];
    }

    public static HashSet<T> Clone<T>(HashSet<T> hashset) => [.. hashset];

    /// <summary>Stores every entry of the new table in the old one.</summary>
    public static Hashtable Merge(Hashtable oldT, Hashtable newT)
    {
        foreach (DictionaryEntry entry in newT)
            oldT[entry.Key] = entry.Value;
        return oldT;
    }

    /// <summary>Whether both hold equal tables in the same order.</summary>
    public static bool IsSame(List<Hashtable> list1, List<Hashtable>? list2)
        => list1 == list2 || list1.Count == list2?.Count && list1.Zip(list2).All(pair => IsSame(pair.First, pair.Second));

    /// <summary>Whether both have the same keys with equal values. Tables inside are equal only to themselves.</summary>
    public static bool IsSame(Hashtable ht1, Hashtable? ht2)
        => ht1 == ht2 || ht1.Count == ht2?.Count
            && ht1.Cast<DictionaryEntry>().All(entry => ht2.ContainsKey(entry.Key) && Equals(entry.Value, ht2[entry.Key]));

    public static bool IsSame<K, V>(Dictionary<K, V> ht1, Dictionary<K, V>? ht2) where K : notnull
        => ht1 == ht2 || ht1.Count == ht2?.Count && ht1.All(entry => ht2.TryGetValue(entry.Key, out var value) && Equals(entry.Value, value));

    /// <summary>Whether an element of one set is in the other.</summary>
    public static bool HasSame<T>(HashSet<T>? hs1, HashSet<T>? hs2) => hs1 is not null && hs2 is not null && hs1.Overlaps(hs2);

    public static bool IsNullOrEmpty([NotNullWhen(false)] Hashtable? ht) => ht is null or { Count: 0 };

    /// <summary>Converts vectors and enums to what the binary format can write; other values stay as they are.</summary>
    public static object ToSerialize(object val) => val switch
    {
        Vector3 vector => ToFList(vector),
        Vector2 vector => ToFList(vector),
        Enum member => System.Convert.ToInt32(member),
        null => throw new ArgumentNullException(nameof(val)),
        _ => val,
    };
}
