using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>Makes instances of types that are only known at run time.</summary>
public static class QelCreater
{
    static readonly ConcurrentDictionary<Type, Array> emptyArrays = new();

    public static object CreateInstance(Type type, params object[] args)
        => (args.Length == 0 ? Activator.CreateInstance(type) : Activator.CreateInstance(type, args))
            ?? throw new MissingMethodException(type.FullName, "new");

    /// <summary>The one shared array of length 0 of an element type.</summary>
    public static Array Get0LengthArray(Type elementType) => emptyArrays.GetOrAdd(elementType, type => Array.CreateInstance(type, 0));
}
