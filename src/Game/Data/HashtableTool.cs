using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Typed reads of the tables in which all data of servers and configuration arrives, and what else the game does with such tables.
/// <see cref="GetVal{T}(Hashtable, object, T)"/> gives a default where a value is missing or can't be converted;
/// reads by run-time type and reads of lists log the fault and throw.
/// </summary>
public static partial class HashtableTool
{
    /// <summary>
    /// The value under a key as <typeparamref name="T"/>, converted where its kind differs, or <paramref name="def"/>.
    /// An integer key that finds nothing is tried again as a smaller integer kind.
    /// </summary>
    [return: NotNullIfNotNull(nameof(def))]
    public static T? GetVal<T>(this Hashtable? ht, object key, T? def = default) => Find(ht, key) switch
    {
        null => def,
        T same => same,
        var value => Convert(value, def),
    };

    /// <inheritdoc cref="GetVal{T}(Hashtable, object, T)"/>
    [return: NotNullIfNotNull(nameof(def))]
    public static T? GetVal<T>(this Hashtable? ht, byte key, T? def = default) => GetVal(ht, Boxes.Of(key), def);

    /// <inheritdoc cref="GetVal{T}(Hashtable, object, T)"/>
    [return: NotNullIfNotNull(nameof(def))]
    public static T? GetVal<T>(this Hashtable? ht, int key, T? def = default) => GetVal(ht, Boxes.Of(key), def);

    /// <summary>The value of a dictionary, or the default of its kind.</summary>
    public static V? GetVal<K, V>(Dictionary<K, V> dict, K key) where K : notnull => dict.GetValueOrDefault(key);

    /// <summary>A loose value as <typeparamref name="T"/> by the rules of <see cref="GetVal{T}(Hashtable, object, T)"/>.</summary>
    public static T? ConvertT<T>(object? val, T? def = default) => val switch
    {
        T same => same,
        null => default(T) is null ? default : def,
        _ => Convert(val, def),
    };

    /// <summary>The value under a key as a type known at run time; an enumeration gives its number.</summary>
    public static object? GetVal2(this Hashtable ht, Type type, object key, object? def)
    {
        if (type == typeof(Vector3) || type == typeof(Vector2))
        {
            var parts = GetValList<float>(ht, key) ?? throw new KeyNotFoundException($"No {type.Name} under {key}");
            return type == typeof(Vector3) ? ToVector3(parts) : ToVector2(parts);
        }
        if (!TryFind(ht, key, out var value))
            return def;
        if (IsList(type))
            return GetValList(ht, type, key, null);
        try
        {
            return ValueConversion.Convert(value, NumberIfEnum(type));
        }
        catch (Exception)
        {
            LogFault(type, key, ht);
            throw;
        }
    }

    /// <summary>A loose value as a type known at run time; an enumeration gives its number.</summary>
    public static object? ChangeType(object? val, Type type)
    {
        if (val is null || val.GetType() == type)
            return val;
        try
        {
            return IsList(type) ? ToList(val, type) : ValueConversion.Convert(val, NumberIfEnum(type));
        }
        catch (Exception)
        {
            Log.Error($"Error Convert:{type.Name}|{ToJson(val, 0)}");
            throw;
        }
    }

    public static Vector3 GetVector3(this Hashtable? ht, object key, Vector3 def) => ToVector3(GetValList(ht, key, ToFList(def)));

    public static Vector2 GetVector2(this Hashtable? ht, object key, Vector2 def) => ToVector2(GetValList(ht, key, ToFList(def)));

    static Vector3 ToVector3(List<float> parts) => new(parts[0], parts[1], parts[2]);

    static Vector2 ToVector2(List<float> parts) => new(parts[0], parts[1]);

    static Type NumberIfEnum(Type type) => type.IsEnum ? typeof(int) : type;

    [return: NotNullIfNotNull(nameof(def))]
    static T? Convert<T>(object value, T? def)
        => value is DBNull or "" or object[] { Length: 0 } || !ValueConversion.TryConvert<T>(value, out var converted) ? def : converted;

    /// <summary>The first value that isn't null under the key or, for an integer, under the same number as a smaller kind.</summary>
    static object? Find(Hashtable? ht, object key)
    {
        if (ht is null)
            return null;
        var tried = key;
        while (true)
        {
            if (ht[tried] is { } value)
                return value;
            if (Narrower(tried) is not { } next)
                return null;
            tried = next;
        }
    }

    /// <summary>Like <see cref="Find"/>, but a null that is there counts.</summary>
    static bool TryFind(Hashtable ht, object key, out object? value)
    {
        for (object? tried = key; tried is not null; tried = Narrower(tried))
        {
            value = ht[tried];
            if (value is not null || ht.ContainsKey(tried))
                return true;
        }
        value = null;
        return false;
    }

    /// <summary>The same number as the next smaller kind of integer that keys have, or null.</summary>
    static object? Narrower(object key) => key switch
    {
        int and >= byte.MinValue and <= byte.MaxValue => Boxes.Of((byte)(int)key),
        long and >= int.MinValue and <= int.MaxValue => Boxes.Of((int)(long)key),
        _ => null,
    };

    static void LogFault(Type type, object key, Hashtable? ht) => Log.Error($"Error Convert:{type.Name}|{key}|{ToJson(ht, 0)}");
}
