using System.Collections;

namespace Keepfall.Game;

/// <summary>Lists and dictionaries whose element types are only known at run time.</summary>
static class Containers
{
    /// <summary>A new container with the same elements; any other value as it is.</summary>
    public static object? ShallowCopy(object? value)
    {
        switch (value)
        {
            case ICloneable original:
                return original.Clone();
            case IList list:
                var elements = (IList)QelCreater.CreateInstance(list.GetType());
                foreach (var element in list) elements.Add(element);
                return elements;
            case IDictionary dictionary:
                var pairs = (IDictionary)QelCreater.CreateInstance(dictionary.GetType());
                foreach (DictionaryEntry pair in dictionary) pairs.Add(pair.Key, pair.Value);
                return pairs;
            default:
                return value;
        }
    }

    public static IList ListOf(Type elementType, IEnumerable elements)
    {
        var list = QelCreater.CreateList(elementType, 0);
        foreach (var element in elements) list.Add(element);
        return list;
    }

    /// <summary>Null for a type that is no list.</summary>
    public static Type? ElementType(Type type) => HashtableTool.GetSubGenericType(type, typeof(List<>), null)?[0];

    /// <summary>Null for a type that is no dictionary.</summary>
    public static (Type Key, Type Value)? PairTypes(Type type) =>
        HashtableTool.GetSubGenericType(type, typeof(Dictionary<,>), null) is [var key, var value] ? (key, value) : null;
}
