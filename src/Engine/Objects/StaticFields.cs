using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Keepfall.Engine;

public static class StaticFields
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Returns an action that gives the static fields of all classes of these assemblies their present values, and collections their present items.
    /// Concurrent ones are left alone: they cache what is known about types.
    /// </summary>
    public static Action Snapshot(params IEnumerable<Assembly> assemblies)
    {
        Type[] types = [.. assemblies.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)];
        // All of them first: a static constructor may register something with another class.
        foreach (var type in types) RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        return Snapshot(types.SelectMany(static type => type.GetFields(Own)).Where(static field => !field.IsLiteral));
    }

    public static Action Snapshot(IEnumerable<FieldInfo> fields)
    {
        Action[] restores = [.. fields.SelectMany(Restores)];
        return () => Array.ForEach(restores, static restore => restore());
    }

    static IEnumerable<Action> Restores(FieldInfo field)
    {
        var value = field.GetValue(null);
        if (!field.IsInitOnly) yield return () => field.SetValue(null, value);
        if (value is Hashtable table)
        {
            var entries = (Hashtable)table.Clone();
            yield return () =>
            {
                table.Clear();
                foreach (DictionaryEntry entry in entries) table[entry.Key] = entry.Value;
            };
        }
        else if (value?.GetType().GetInterfaces()
            .FirstOrDefault(static one => one.IsGenericType && one.GetGenericTypeDefinition() == typeof(ICollection<>)) is { } collection)
        {
            var refill = typeof(StaticFields).GetMethod(nameof(Refill), Own)!.MakeGenericMethod(collection.GenericTypeArguments);
            if (refill.Invoke(null, [value]) is Action restore) yield return restore;
        }
    }

    static Action? Refill<T>(ICollection<T> collection)
    {
        if (collection.IsReadOnly || collection.GetType().Namespace == "System.Collections.Concurrent") return null;
        T[] items = [.. collection];
        return () =>
        {
            collection.Clear();
            foreach (var item in items) collection.Add(item);
        };
    }
}
