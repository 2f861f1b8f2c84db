using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>The hooks that a component class overrides. Those it leaves alone are never called, so an idle component costs nothing in a frame.</summary>
[Flags]
public enum Hooks : byte
{
    None = 0,
    Start = 1,
    Frame = 2,
    LateFrame = 4,
    ChildrenChanged = 8,
    Motion = 16,
}

static class HookFinder
{
    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Type type) => Known.GetOrAdd(type, static t =>
        Flag(t, "OnStart", Hooks.Start) | Flag(t, "OnFrame", Hooks.Frame) | Flag(t, "OnMotion", Hooks.Motion) |
        Flag(t, "OnLateFrame", Hooks.LateFrame) | Flag(t, "OnChildrenChanged", Hooks.ChildrenChanged));

    static Hooks Flag(Type type, string hook, Hooks flag) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType == typeof(Component)
            ? Hooks.None
            : flag;
}
