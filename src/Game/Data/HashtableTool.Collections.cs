using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

public static partial class HashtableTool
{
    public static List<T> ToList<T>(LinkedList<T> list) => [.. list];

    /// <summary>Rows by the id that each holds under <paramref name="idKey"/>; of two with the same id the later stays.</summary>
    public static Dictionary<K, V> ToDict2<K, V>(object? obj, string idKey) where K : notnull where V : class
    {
        if (obj is null)
        {
            Log.Error("Error Load ToDict2");
            return [];
        }
        if (obj is not object?[] rows)
            throw WrongKind(obj);
        var dict = new Dictionary<K, V>(rows.Length);
        foreach (var row in rows)
            dict[GetVal<K>((Hashtable?)row, idKey)!] = (V)row!;
        return dict;
    }

    /// <summary>The elements by their index.</summary>
    public static Hashtable? ToHashtable(object?[]? objs)
    {
        if (objs is null)
            return null;
        var table = new Hashtable(objs.Length);
        for (var i = 0; i < objs.Length; i++)
            table[i] = objs[i];
        return table;
    }

    /// <summary>The keys, which have to be texts, and the values in the same order. Both null for a table without entries.</summary>
    public static void HtTo2List(Hashtable? ht, out string[]? keys, out object?[]? vals)
    {
        (keys, vals) = (null, null);
        if (IsNullOrEmpty(ht))
            return;
        keys = [.. ht.Keys.Cast<string>()];
        vals = [.. ht.Values.Cast<object?>()];
    }

    public static LinkedList<T> ArrayToLinkedList<T>(T[]? array) => new(array ?? []);

    public static LinkedList<T> ArrayToLinkedList2<T>(object?[]? array) => new((array ?? []).Cast<T>());

    public static Queue<T> ArrayToQueue<T>(object?[]? array) => new((array ?? []).Cast<T>());

    public static T[] LinkedListToArray<T>(LinkedList<T>? list) => list is null ? [] : [.. list];

    /// <summary>Removes a node and gives the next one, for removing while walking the list.</summary>
    public static LinkedListNode<T>? RemoveGetNext<T>(LinkedList<T> list, LinkedListNode<T> node)
    {
        var next = node.Next;
        list.Remove(node);
        return next;
    }

    public static void AddRange<T>(HashSet<T> hs, IEnumerable<T> hs2) => hs.UnionWith(hs2);

    public static void Shuffle<T>(List<T> list)
    {
        for (var i = 0; i < list.Count - 1; i++)
        {
            var j = Rng.Range(i, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Always gives <paramref name="def"/> and leaves the queue untouched: tutorial steps show their built-in text.</summary>
    public static string TryDequeue(Queue<string>? queue, string def) => def;

    public static string MyFirst(IEnumerable<string> ie) => ie.First();

    public static string? MyFirstOrDefault(IEnumerable<string> ie) => ie.FirstOrDefault();

    public static List<float> ToFList(Vector3 vec) => [vec.X, vec.Y, vec.Z];

    public static List<float> ToFList(Vector2 vec) => [vec.X, vec.Y];
}
