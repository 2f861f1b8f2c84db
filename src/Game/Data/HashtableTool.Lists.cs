using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

public static partial class HashtableTool
{
    /// <summary>
    /// A stored collection as a typed list. An array of values is converted element by element;
    /// any other sequence gives only the elements that are of the kind already.
    /// </summary>
    [return: NotNullIfNotNull(nameof(obj))]
    public static List<T>? ToList<T>(object? obj)
    {
        switch (obj)
        {
            case null:
                return null;
            case List<T> list:
                return list;
            case object?[] values:
                var converted = new List<T>(values.Length);
                foreach (var value in values)
                {
                    if (value is T || value is not object[] { Length: 0 })
                        converted.Add(ValueConversion.Convert<T>(value)!);
                }
                return converted;
            case T[] array:
                return [.. array];
            case IEnumerable sequence:
                return [.. sequence.OfType<T>()];
            default:
                throw WrongKind(obj);
        }
    }

    /// <summary>An array of values as a list whose type is known at run time.</summary>
    [return: NotNullIfNotNull(nameof(obj))]
    public static IList? ToList(object? obj, Type type)
    {
        if (obj is null || type.IsInstanceOfType(obj))
            return (IList?)obj;
        if (obj is not object?[] values)
            throw WrongKind(obj);
        var list = (IList)QelCreater.CreateInstance(type);
        var element = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
        foreach (var value in values)
            list.Add(element is null ? value : ToElement(value, element));
        return list;
    }

    /// <summary>The typed list under a key. What can't be converted is logged and thrown.</summary>
    [return: NotNullIfNotNull(nameof(def))]
    public static List<T>? GetValList<T>(this Hashtable? ht, object key, List<T>? def = null)
    {
        if (Find(ht, key) is not { } value)
            return def;
        try
        {
            return ToList<T>(value);
        }
        catch (Exception)
        {
            LogFault(typeof(T), key, ht);
            throw;
        }
    }

    /// <summary>The list under a key as a list type known at run time.</summary>
    public static IList? GetValList(this Hashtable ht, Type type, object key, IList? def)
    {
        if (!TryFind(ht, key, out var value) || value is null)
            return def;
        try
        {
            return ToList(value, type);
        }
        catch (Exception)
        {
            LogFault(type, key, ht);
            throw;
        }
    }

    static bool IsList(Type type) => type.IsAssignableTo(typeof(IList)) && !type.IsArray;

    static object? ToElement(object? value, Type type)
    {
        if (type.IsEnum)
            return Enum.Parse(type, ValueConversion.Convert<string>(value) ?? "");
        if (type == typeof(Vector2))
            return value is object[] and [float x, float y, ..] ? new Vector2(x, y) : throw WrongKind(value);
        if (type == typeof(Vector3))
            return value is object[] and [float x, float y, float z, ..] ? new Vector3(x, y, z) : throw WrongKind(value);
        return ValueConversion.Convert(value, type);
    }

    static InvalidCastException WrongKind(object? value) => new("错误的类型转换:" + value);
}
