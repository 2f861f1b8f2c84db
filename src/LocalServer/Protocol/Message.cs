using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Keepfall.LocalServer;

/// <summary>A client's call, and the form of what is sent back.</summary>
/// <param name="Callback">The id to answer under; null when the client wants no answer.</param>
/// <param name="Number">The client's running number.</param>
readonly record struct Message(string Method, object?[] Values, string? Callback, int Number)
{
    const byte ValuesKey = 0, MethodKey = 1, CallbackKey = 2, ErrorKey = 3, NumberKey = 4;
    const int LongestName = 100, LargestTable = 256;

    /// <summary>The properties of each anonymous type that was sent.</summary>
    static readonly ConcurrentDictionary<Type, PropertyInfo[]> properties = new();

    public static Message Read(byte[] bytes, int start, byte? skippedKey)
    {
        using var reader = new QelStreamReader(bytes, initPos: start) { SkippedKey = skippedKey, LargestTable = LargestTable };
        if (reader.ReadObject() is not Hashtable table || table[MethodKey] is not string { Length: <= LongestName } method
            || table[CallbackKey] is not (null or string { Length: <= LongestName }))
            throw new InvalidDataException($"A call needs a method's name, and an id for its answer or none, of up to {LongestName} characters each.");
        return new(method, table[ValuesKey] as object?[] ?? [], (string?)table[CallbackKey], table.GetVal(NumberKey, 0));
    }

    /// <summary>An answer, whose method is the call's callback id, or a push. A frame has no method.</summary>
    public static byte[] Write(string? method, int code, object?[] values)
    {
        using var writer = new QelStreamWriter();
        return writer.ObjectToBytes(new Hashtable { [MethodKey] = method, [ErrorKey] = code, [ValuesKey] = ValueOf(values) });
    }

    /// <summary>
    /// A value as clients read it: anonymous objects and dictionaries become tables, sequences other than byte arrays become
    /// object arrays, enums their number, doubles floats, and <see cref="Prizes"/> their text.
    /// </summary>
    public static object? ValueOf(object? value) => value switch
    {
        Enum member => Convert.ToInt32(member),
        double number => (float)number,
        null or IConvertible or byte[] => value,
        Prizes prizes => prizes.ToString(),
        IDictionary entries => TableOf(entries.Keys.Cast<object>().Select(key => (key, entries[key]))),
        IEnumerable items => items.Cast<object?>().Select(ValueOf).ToArray(),
        _ => TableOf(properties.GetOrAdd(value.GetType(), PropertiesOf).Select(property => ((object)property.Name, property.GetValue(value)))),
    };

    static PropertyInfo[] PropertiesOf(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute), false) ? type.GetProperties()
        : throw new InvalidOperationException($"A {type.Name} can't be sent to a client.");

    static Hashtable TableOf(IEnumerable<(object Key, object? Value)> entries)
    {
        Hashtable table = [];
        foreach (var (key, value) in entries) table[ValueOf(key)!] = ValueOf(value);
        return table;
    }
}
