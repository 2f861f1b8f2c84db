using System.Reflection;

namespace Keepfall.LocalServer;

/// <summary>The calls of a server by name: every method of this assembly marked with <see cref="CallAttribute"/>.</summary>
public sealed class CallTable
{
    static readonly Lazy<Dictionary<string, Call>> builtIn = new(() => Scan(typeof(CallTable).Assembly.GetTypes()));

    readonly Dictionary<string, Call> added = [];

    /// <summary>Adds the calls of a class from elsewhere, such as a test's. They go before the built-in ones.</summary>
    public void Add(Type type)
    {
        foreach (var (name, call) in Scan([type])) added[name] = call;
    }

    internal Call? Find(string name) => added.GetValueOrDefault(name) ?? builtIn.Value.GetValueOrDefault(name);

    static Dictionary<string, Call> Scan(Type[] types)
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<string, Call> calls = [];
        foreach (var method in types.SelectMany(type => type.GetMethods(Static)))
        {
            if (method.GetCustomAttribute<CallAttribute>() is not { } attribute) continue;
            var call = new Call(method, attribute);
            foreach (var name in attribute.Names.DefaultIfEmpty(method.Name))
                if (!calls.TryAdd(name, call)) throw new InvalidOperationException($"Two calls are named {name}; one is in {method.DeclaringType!.Name}.");
        }
        return calls;
    }
}
