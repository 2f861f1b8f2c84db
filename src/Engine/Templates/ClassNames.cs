using System.Reflection;

namespace Keepfall.Engine;

/// <summary>Finds the classes that templates name, by their simple names.</summary>
public static class ClassNames
{
    static readonly List<(Assembly Assembly, string Namespace)> Searched = [(typeof(Component).Assembly, typeof(Component).Namespace!)];

    /// <summary>Also searches the assembly and namespace of this class.</summary>
    public static void SearchBeside(Type type) => Search(type.Assembly, type.Namespace!);

    public static void Search(Assembly assembly, string space)
    {
        if (!Searched.Contains((assembly, space))) Searched.Add((assembly, space));
    }

    /// <summary>The class of that name that is or derives from <paramref name="kind"/>.</summary>
    public static Type Find(string name, Type kind) =>
        TryFind(name, kind) ?? throw new TemplateException($"there is no {Word(kind)} {name}{Nearest.Hint(name, All(kind))}");

    public static Type? TryFind(string name, Type kind)
    {
        // The search below finds no nested classes.
        if (kind.Name == name && !kind.IsAbstract) return kind;
        foreach (var (assembly, space) in Searched)
            if (assembly.GetType($"{space}.{name}") is { IsAbstract: false } type && type.IsAssignableTo(kind)) return type;
        return null;
    }

    static IEnumerable<string> All(Type kind) =>
        from place in Searched
        from type in place.Assembly.GetTypes()
        where type.Namespace == place.Namespace && !type.IsAbstract && type.IsAssignableTo(kind)
        select type.Name;

    static string Word(Type kind) => kind == typeof(Component) ? "component" : kind.Name;
}
