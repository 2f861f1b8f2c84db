using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

/// <summary>Typed reads of the tables in which all data of servers and configuration arrives.</summary>
public static partial class HashtableTool
{
    /// <summary>
    /// The value under a key as <typeparamref name="T"/>, converted where its kind differs, or <paramref name="def"/>. Never fails.
    /// An integer key that finds nothing is tried again as a smaller integer kind.
    /// </summary>
    [return: NotNullIfNotNull(nameof(def))]
    public static T? GetVal<T>(Hashtable? ht, object key, T? def = default)
    {
        for (object? tried = key; ht is not null && tried is not null; tried = Narrower(tried))
        {
            if (ht[tried] is { } value)
                return value is T same ? same : Convert(value, def);
        }
        return def;
    }

    /// <summary>The value of a dictionary, or the default of its kind.</summary>
    public static V? GetVal<K, V>(Dictionary<K, V> dict, K key) where K : notnull => dict.GetValueOrDefault(key);

    /// <summary>A loose value as <typeparamref name="T"/> by the rules of <see cref="GetVal{T}"/>, or <paramref name="def"/>.</summary>
    public static T? ConvertT<T>(object? val, T? def = default) => val switch
    {
        T same => same,
        null => default(T) is null ? default : def,
        _ => Convert(val, def),
    };

    [return: NotNullIfNotNull(nameof(def))]
    static T? Convert<T>(object value, T? def)
        => value is DBNull or "" or object[] { Length: 0 } || !ValueConversion.TryConvert<T>(value, out var converted) ? def : converted;

    /// <summary>The same number as the next smaller kind of integer that keys have, or null.</summary>
    static object? Narrower(object key) => key switch
    {
        int and >= byte.MinValue and <= byte.MaxValue => Boxes.Of((byte)(int)key),
        long and >= int.MinValue and <= int.MaxValue => Boxes.Of((int)(long)key),
        _ => null,
    };
}
