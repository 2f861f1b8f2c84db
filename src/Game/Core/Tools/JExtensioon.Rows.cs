using System.Collections;

namespace Keepfall.Game;

public static partial class JExtensioon
{
    /// <summary>Merges two tables; the first wins on duplicate keys. Returns the first itself if the second is null.</summary>
    public static Hashtable MergeHashtable(Hashtable hash1, Hashtable? hash2)
    {
        if (hash2 is null) return hash1;
        var both = (Hashtable)hash1.Clone();
        foreach (DictionaryEntry entry in hash2)
            if (!both.ContainsKey(entry.Key)) both[entry.Key] = entry.Value;
        return both;
    }

    public static List<Hashtable> MergeHashtableList(IList<Hashtable> hash_list1, IList<Hashtable> hash_list2) =>
        [.. hash_list1.Select((row, i) => MergeHashtable(row, hash_list2[i]))];

    /// <summary>Merges each configuration row with the server row of the same id; configuration values win.</summary>
    public static List<Hashtable> MergeConfigAndServerDatas(IList<Hashtable> config, IList<Hashtable> serverDatas, object configKey, object serverDatasKey)
    {
        Dictionary<int, Hashtable> byId = [];
        foreach (var row in serverDatas) byId.TryAdd(row.GetVal(serverDatasKey, 0), row);
        return [.. config.Select(row => MergeHashtable(row, byId.GetValueOrDefault(row.GetVal(configKey, 0))))];
    }

    /// <summary>The first row whose value under the key equals the given one, compared as text.</summary>
    public static Hashtable? GetData(this List<Hashtable> datas, object compareVlaue, object key) =>
        Find(datas, compareVlaue, key) is var i and >= 0 ? datas[i] : null;

    public static void RemoveData(this List<Hashtable> datas, object compareVlaue, object key)
    {
        if (Find(datas, compareVlaue, key) is var i and >= 0) datas.RemoveAt(i);
    }

    /// <summary>The first row with the greatest value under the key.</summary>
    public static Hashtable? GetMax<T>(this IEnumerable<Hashtable> data, object key) => data.MaxBy(row => row.GetVal<T>(key));

    public static Hashtable? GetMin<T>(this IEnumerable<Hashtable> data, object key) => data.MinBy(row => row.GetVal<T>(key));

    /// <summary>Sorts the rows by the number under the key; a row without one counts as 0.</summary>
    public static List<Hashtable> Sort(this List<Hashtable> array, object key_str)
    {
        Sort(array, 0, array.Count - 1, key_str);
        return array;
    }

    public static void Sort(this List<Hashtable> array, int low, int high, object key_str) => array.QuickSort(low, high, By(key_str));

    /// <summary>Quicksort's partition step around the row at <paramref name="low"/>; returns that row's new index.</summary>
    public static int SortUnit(this List<Hashtable> array, int low, int high, object key_str) => ZMethodTool.Partition(array, low, high, By(key_str));

    static Func<Hashtable, Hashtable, int> By(object key) =>
        (row, pivot) => row.GetVal(key, 0) > pivot.GetVal(key, 0) ? 1 : -1;

    static int Find(List<Hashtable> datas, object value, object key)
    {
        var text = value.ToString();
        return datas.FindIndex(row => row.GetVal<string>(key) == text);
    }
}
