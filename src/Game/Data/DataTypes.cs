using System.Buffers;
using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>
/// The classes and enumerations that data may name. A class needs <see cref="DataRecordAttribute"/>;
/// an enumeration only has to belong to one of the assemblies.
/// </summary>
public static class DataTypes
{
    // Names with these characters are refused: Assembly.GetType would construct generic types from them and load further assemblies.
    static readonly SearchValues<char> Separators = SearchValues.Create("[],*&\\ ");

    static readonly ConcurrentDictionary<string, Type> known = new(), named = new();
    static volatile Assembly[] assemblies = [.. GameCode.Assemblies, typeof(Log).Assembly, typeof(object).Assembly];

    /// <summary>Lets data name the types of another assembly. Call it before any data is written or read.</summary>
    public static void Add(Assembly assembly) => assemblies = [.. assemblies, assembly];

    /// <summary>The registered type of a full name such as "Keepfall.Game.Outer+Inner", or null.</summary>
    public static Type? Find(string fullName)
    {
        if (known.TryGetValue(fullName, out var type))
            return type;
        type = Named(fullName);
        // Don't cache unknown names: bad data could fill the memory with them.
        return type is not null && IsRegistered(type) ? known.GetOrAdd(fullName, type) : null;
    }

    static bool IsRegistered(Type type) =>
        type.IsEnum || type is { IsClass: true, IsGenericType: false } && type.IsDefined(typeof(DataRecordAttribute), false);

    /// <summary>Any type by its full name, or one of the game by its simple name. It needn't be registered, so callers must check its use.</summary>
    public static Type? Named(string name)
    {
        if (named.TryGetValue(name, out var known)) return known;
        if (name.Length == 0 || name.AsSpan().ContainsAny(Separators))
            return null;
        var type = assemblies.Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type is not null)
            ?? GameCode.Find(name);
        return type is null ? null : named.GetOrAdd(name, type);
    }
}
