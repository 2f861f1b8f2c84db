using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>Reflection data of a component class, cached when its first instance is attached.</summary>
sealed class ComponentClass
{
    static readonly ConcurrentDictionary<Type, ComponentClass> Known = new();
    readonly Lazy<ClassCopier> copier;

    ComponentClass(Type type)
    {
        Hooks = Enum.GetValues<Hooks>().Where(hook => Overrides(type, hook)).Aggregate(Hooks.None, (all, hook) => all | hook);
        Draws = type.IsAssignableTo(typeof(Visual))
            || type.IsAssignableTo(typeof(Canvas)) || type.IsAssignableTo(typeof(CanvasGroup)) || type.IsAssignableTo(typeof(Mask));
        copier = new(() => ClassCopier.Of(type), LazyThreadSafetyMode.PublicationOnly);
    }

    public Hooks Hooks { get; }

    /// <summary>Whether it is a picture, or changes how those below it are drawn.</summary>
    public bool Draws { get; }

    public ClassCopier Copier => copier.Value;

    public bool HasCopier => copier.IsValueCreated;

    public static ComponentClass Of(Type type) => Known.GetOrAdd(type, static t => new ComponentClass(t));

    static bool Overrides(Type type, Hooks hook)
    {
        const BindingFlags instance = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        return hook != Hooks.None && type.GetMethod($"On{hook}", instance, [])!.DeclaringType != typeof(Component);
    }
}
