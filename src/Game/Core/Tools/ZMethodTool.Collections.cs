namespace Keepfall.Game;

public static partial class ZMethodTool
{
    public static LinkedList<T> Clone<T>(this LinkedList<T> list) => new(list);

    public static void ForEach<T>(this LinkedList<T> list, Action<T> action)
    {
        foreach (var item in list) action(item);
    }

    /// <summary>A random element; the default value for an empty list.</summary>
    public static T? GetRandom<T>(this IList<T> list) => list.Count == 0 ? default : list[Rng.Range(0, list.Count)];

    public static T? GetRandom<T>(this LinkedList<T> list) => list.Count == 0 ? default : list.ElementAt(Rng.Range(0, list.Count));

    /// <summary>Shuffles in place.</summary>
    public static void Random<T>(this IList<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var j = Rng.Range(0, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Sorts the part from <paramref name="startIndex"/> to <paramref name="endIndex"/>, both included; equal elements may change places.</summary>
    public static void QuickSort<T>(this IList<T> list, int startIndex, int endIndex, Func<T, T, int> ComperaFunc)
    {
        while (startIndex < endIndex)
        {
            // A middle pivot keeps sorted input fast.
            var half = startIndex + (endIndex - startIndex) / 2;
            (list[startIndex], list[half]) = (list[half], list[startIndex]);
            var middle = Partition(list, startIndex, endIndex, ComperaFunc);
            // Recurse into the shorter side only, which bounds the stack depth.
            if (middle - startIndex < endIndex - middle)
            {
                QuickSort(list, startIndex, middle - 1, ComperaFunc);
                startIndex = middle + 1;
            }
            else
            {
                QuickSort(list, middle + 1, endIndex, ComperaFunc);
                endIndex = middle - 1;
            }
        }
    }

    /// <summary>Whether the two arrays have an element in common.</summary>
    public static bool Constains<T>(this T[]? array, T[] ts)
    {
        foreach (var item in array ?? [])
            if (Array.IndexOf(ts, item) >= 0) return true;
        return false;
    }

    public static bool ConstainsSimple(this int[]? array, int ts) => array.AsSpan().Contains(ts);

    /// <summary>Merges two maps into a new one; the second wins on duplicate keys.</summary>
    public static Dictionary<K, V> CombinDictionary<K, V>(Dictionary<K, V>? source, Dictionary<K, V>? target) where K : notnull
    {
        Dictionary<K, V> both = source is null ? [] : new(source);
        foreach (var (key, value) in target ?? []) both[key] = value;
        return both;
    }

    /// <summary>Quicksort's partition step around the element at <paramref name="low"/>; returns that element's new index.</summary>
    internal static int Partition<T>(IList<T> list, int low, int high, Func<T, T, int> compare)
    {
        var pivot = list[low];
        while (low < high)
        {
            while (low < high && compare(list[high], pivot) >= 0) high--;
            list[low] = list[high];
            while (low < high && compare(list[low], pivot) <= 0) low++;
            list[high] = list[low];
        }
        list[low] = pivot;
        return low;
    }
}
