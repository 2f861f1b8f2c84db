using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>Reflection data of a component class, cached when its first instance is attached.</summary>
sealed class ComponentClass
{
    static readonly ConcurrentDictionary<Type, ComponentClass> Known = new();

    ComponentClass(Type type)
    {
        Hooks = Enum.GetValues<Hooks>().Where(hook => Overrides(type, hook)).Aggregate(Hooks.None, (all, hook) => all | hook);
        copier = new(() => ClassCopier.Of(type));
    }

    readonly Lazy<ClassCopier> copier;

    public Hooks Hooks { get; }

    public ClassCopier Copier => copier.Value;

    public static ComponentClass Of(Type type) => Known.GetOrAdd(type, static t => new ComponentClass(t));

    static bool Overrides(Type type, Hooks hook) =>
        hook != Hooks.None && type.GetMethod($"On{hook}", BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
}
