/*
 * Records a class's static fields when Snapshot is called and returns an action that puts them
 * back, which can run repeatedly because the recorded arrays are only read.
 */
using System.Collections;
using System.Reflection;

namespace Keepfall.Game;

static class StaticFields
{
    /// <summary>Returns an action that restores a class's static fields to their present values, including the items of lists and dictionaries.</summary>
    public static Action Snapshot(Type type)
    {
        var fields = type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).Where(static field => !field.IsLiteral);
        Action[] restores = [.. fields.Select(Snapshot)];
        return () => Array.ForEach(restores, static restore => restore());
    }

    static Action Snapshot(FieldInfo field)
    {
        // The copy is shallow: the reference and the entries are kept, but changes inside an entry
        // object survive a restore.
        var value = field.GetValue(null);
        var entries = value is IDictionary table ? table.Keys.Cast<object>().Select(key => (Key: key, Value: table[key])).ToArray() : [];
        // Arrays are fixed-size lists, so for them only the reference is restored.
        var items = value is IList { IsFixedSize: false } list ? list.Cast<object?>().ToArray() : [];
        return () =>
        {
            // A readonly field still holds the same collection, which is refilled in place below.
            if (!field.IsInitOnly) field.SetValue(null, value);
            if (value is IDictionary { IsReadOnly: false } table)
            {
                table.Clear();
                foreach (var entry in entries) table[entry.Key] = entry.Value;
            }
            else if (value is IList { IsFixedSize: false, IsReadOnly: false } list)
            {
                list.Clear();
                foreach (var item in items) list.Add(item);
            }
        };
    }
}
