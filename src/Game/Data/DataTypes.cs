using System.Buffers;
using System.Collections.Concurrent;
using System.Reflection;
using Keepfall.Engine;

namespace Keepfall.Game;

/// <summary>
/// The classes and enumerations that data may name. A class needs <see cref="DataRecordAttribute"/>;
/// an enumeration only has to belong to one of the assemblies.
/// </summary>
public static class DataTypes
{
    // Keeps names apart that the platform would take as a generic form and load further assemblies for.
    static readonly SearchValues<char> Separators = SearchValues.Create("[],*&\\ ");

    static readonly ConcurrentDictionary<string, Type> known = new();
    static volatile Assembly[] assemblies = [typeof(DataTypes).Assembly, typeof(Log).Assembly, typeof(object).Assembly];

    /// <summary>Lets data name the types of one more assembly. To be called before the first data is written or read.</summary>
    public static void Add(Assembly assembly) => assemblies = [.. assemblies, assembly];

    /// <summary>The registered type of a full name such as "Keepfall.Game.Outer+Inner", or null.</summary>
    public static Type? Find(string fullName)
    {
        if (known.TryGetValue(fullName, out var type))
            return type;
        type = Named(fullName);
        // Names that aren't found aren't kept: bad data could fill the memory with them.
        var registered = type is not null && (type.IsEnum || type is { IsClass: true, IsGenericType: false } && type.IsDefined(typeof(DataRecordAttribute), false));
        return registered ? known.GetOrAdd(fullName, type!) : null;
    }

    /// <summary>Any type by its full name, or a type of the game by its name alone. What may be done with it is for the caller to decide.</summary>
    public static Type? Named(string name)
    {
        if (name.Length == 0 || name.AsSpan().ContainsAny(Separators))
            return null;
        return assemblies.Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type is not null)
            ?? typeof(DataTypes).Assembly.GetType($"{typeof(DataTypes).Namespace}.{name}");
    }
}
