using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

public static partial class ZMethodTool
{
    /// <summary>Source of an exhausted cursor: all nulls, which read as the default.</summary>
    public static readonly object?[] nullDefaultArray = new object?[100];

    /// <summary>The value as another type, or <paramref name="t"/> when it is null or doesn't convert.</summary>
    [return: NotNullIfNotNull(nameof(t))]
    public static T? ChangeType<T>(object? obj, T? t = default) => obj is null ? t : HashtableTool.ConvertT(obj, t)!;

    public static List<T?> ChangeType<T>(IEnumerable resource, Func<object?, object?>? readyFunc)
    {
        List<T?> list = [];
        foreach (var item in resource) list.Add(ChangeType<T>(readyFunc is null ? item : readyFunc(item)));
        return list;
    }

    public static T GetArrayElement<T>(IList? array, int index, T t) => index < array?.Count ? ChangeType(array[index], t)! : t;

    /// <summary>Reads values one after another; hand the returned cursor to the next read. After the last value every read gives the default.</summary>
    public static IEnumerator GetNextElement<T>(IEnumerable? source, out T rt, T dt, QelEvent<T>? returnAction = null) =>
        GetNextElement(Cursor(source), out rt, dt, returnAction);

    public static IEnumerator GetNextElement<T>(IEnumerator? cursor, out T rt, T dt, QelEvent<T>? returnAction = null)
    {
        var more = cursor?.MoveNext() == true;
        rt = more ? ChangeType(cursor!.Current, dt)! : dt;
        returnAction?.Invoke(rt);
        return more ? cursor! : Cursor(null);
    }

    /// <summary>Reads <paramref name="count"/> values, or with -1 as many as the sequence has.</summary>
    public static IEnumerator GetNextArray<T>(IEnumerable? source, out T[] rts, int count, T dt, QelEvent<T[]>? returnAction = null)
    {
        if (count == -1 && source is not null) count = source.Cast<object?>().Count();
        return GetNextArray(Cursor(source), out rts, count, dt, returnAction);
    }

    public static IEnumerator GetNextArray<T>(IEnumerator? cursor, out T[] rts, int count, T dt, QelEvent<T[]>? returnAction = null)
    {
        rts = new T[count];
        for (var i = 0; i < count; i++) cursor = GetNextElement(cursor, out rts[i], dt);
        returnAction?.Invoke(rts);
        return cursor ?? Cursor(null);
    }

    static IEnumerator Cursor(IEnumerable? source) => (source ?? nullDefaultArray).GetEnumerator();
}
