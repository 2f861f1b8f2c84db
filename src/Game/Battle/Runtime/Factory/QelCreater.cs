using System.Collections;
using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>
/// Creates nodes, transitions, conditions and collecters by class name, and instances of types known only at run time. Classes need no registration.
/// </summary>
public static class QelCreater
{
    static readonly ConcurrentDictionary<string, Func<object>> constructors = new();
    static readonly ConcurrentDictionary<Type, Array> emptyArrays = new();

    public static NFAction CreateAction(string? className) => Create<NFAction>(className);

    public static NFCondition CreateCondition(string? className) => Create<NFCondition>(className);

    public static NFCollecterBase CreateCollecter(string? className) => Create<NFCollecterBase>(className);

    public static NFTransition CreateTransition(string? className) => Create<NFTransition>(className);

    public static T Create<T>(string? className) where T : class
    {
        if (className is null || !constructors.TryGetValue(className, out var create))
        {
            // Unknown names aren't cached: bad data could fill the memory with them.
            var type = ClassOf<T>(className);
            create = constructors[className!] = () => Activator.CreateInstance(type)!;
        }
        return create() as T ?? throw WrongKind<T>(className);
    }

    /// <summary>The class of that name, which has to be a <typeparamref name="T"/>.</summary>
    public static Type ClassOf<T>(string? className)
    {
        var type = DataTypes.Named(className ?? "");
        if (type is not { IsAbstract: false, IsClass: true }) throw new TypeLoadException($"There is no class {className}");
        return type.IsAssignableTo(typeof(T)) ? type : throw WrongKind<T>(className);
    }

    public static object CreateInstance(Type type, params object[] args)
        => (args.Length == 0 ? Activator.CreateInstance(type) : Activator.CreateInstance(type, args))
            ?? throw new MissingMethodException(type.FullName, "new");

    public static Array CreateArray(Type valType, int length) => Array.CreateInstance(valType, length);

    /// <summary>An empty list with the given capacity.</summary>
    public static IList CreateList(Type valType, int length) => (IList)CreateInstance(typeof(List<>).MakeGenericType(valType), length);

    /// <summary>The one shared array of length 0 of an element type.</summary>
    public static Array Get0LengthArray(Type elementType) => emptyArrays.GetOrAdd(elementType, type => Array.CreateInstance(type, 0));

    /// <summary>A shared empty list. Callers must not modify it.</summary>
    public static List<T> Get0LengthList<T>() => Empty<T>.List;

    static InvalidCastException WrongKind<T>(string? className) => new($"{className} is no {typeof(T).Name}");

    static class Empty<T>
    {
        public static readonly List<T> List = [];
    }
}
