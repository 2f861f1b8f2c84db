/*
 * Turns single values into bytes and back for the containers and the item streams. Writing chooses
 * the form by the value's runtime type, reading by the type the caller expects, so the two
 * switches must agree on widths and order. Nested values come back through the same two methods.
 * Readers share one array and a position passed by reference, which Take moves past what it hands
 * out, so values must be read in the order in which they were written.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace DOzazuDezuded;

public static partial class Serialize
{
    /// <summary>What takes the place of a value of no known kind.</summary>
    const int Unknown = 1;

    /// <returns>Nothing for null: where null may stand, the container marks it.</returns>
    public static byte[] SerializeBaseTypeData(object? value, TypeIds ids) => value switch
    {
        null => [],
        int v => Bytes(v),
        byte v => [v],
        float v => Bytes(v),
        short v => Bytes(v),
        uint v => Bytes(v),
        ushort v => Bytes(v),
        sbyte v => Bytes((short)v),
        long v => Bytes(v),
        ulong v => Bytes(v),
        double v => Bytes(v),
        bool v => [v ? (byte)1 : (byte)0],
        string v => Text(v),
        Type v => Bytes(BaseItem.GetDataTypeID(ids, v)),
        Array { Rank: 1 } v => [.. Int16(v.Length), .. SerializeElements(v, ids)],
        ISerializeable v => Framed(v._Serialize(ids)),
        _ => Bytes(Unknown),
    };

    /// <param name="expected">Decides what is read; nothing in the bytes tells.</param>
    public static object? UnSerializeBaseTypeData(byte[] bytes, Type expected, ref int position, TypesById types)
    {
        // Null is written as no bytes. This looks at the whole array, not at what is left behind
        // the position.
        if (bytes.Length == 0) return null;
        // An id missing from the table throws; an id whose name found no type gives null.
        if (expected == typeof(Type)) return types[Read<short>(bytes, ref position)];
        if (expected.IsSZArray) return ReadArray(bytes, expected.GetElementType()!, ref position, types);
        // The result of _UnSerialize is what counts, not the object created here: a rich
        // enumeration hands back its registered value instead.
        if (expected.IsAssignableTo(typeof(ISerializeable)))
            return ((ISerializeable)Create(expected))._UnSerialize(ReadFramed(bytes, ref position), types);
        // Type.GetTypeCode reports an enum as its underlying number, but the writer matches no
        // enum and puts the four bytes of Unknown. Enums therefore go to the default case.
        switch (expected.IsEnum ? TypeCode.Object : Type.GetTypeCode(expected))
        {
            case TypeCode.Int32: return Read<int>(bytes, ref position);
            case TypeCode.Byte: return Read<byte>(bytes, ref position);
            case TypeCode.Single: return Read<float>(bytes, ref position);
            case TypeCode.Int16: return Read<short>(bytes, ref position);
            case TypeCode.UInt32: return Read<uint>(bytes, ref position);
            case TypeCode.UInt16: return Read<ushort>(bytes, ref position);
            // Stored as two bytes: -1 is written as FF FF, read as the short -1 and narrowed
            // again.
            case TypeCode.SByte: return (sbyte)Read<short>(bytes, ref position);
            case TypeCode.Int64: return Read<long>(bytes, ref position);
            case TypeCode.UInt64: return Read<ulong>(bytes, ref position);
            case TypeCode.Double: return Read<double>(bytes, ref position);
            case TypeCode.Boolean: return Read<byte>(bytes, ref position) != 0;
            case TypeCode.String: return ReadText(bytes, ref position);
            default:
                // Steps over the four bytes of Unknown, so that the next value is read from its
                // own start.
                Read<int>(bytes, ref position);
                return null;
        }
    }

    /// <summary>A value that must be there.</summary>
    internal static T ReadValue<T>(byte[] bytes, ref int position, TypesById types) => (T)UnSerializeBaseTypeData(bytes, typeof(T), ref position, types)!;

    /// <summary>One value after the other. A null would leave no trace, and the values behind it would be read in its place.</summary>
    internal static byte[] SerializeElements(System.Collections.IEnumerable elements, TypeIds ids)
    {
        List<byte> bytes = [];
        foreach (var element in elements)
            bytes.AddRange(SerializeBaseTypeData(element ?? throw new InvalidOperationException("a list with an empty element can't be stored"), ids));
        return [.. bytes];
    }

    /// <summary>
    /// No count is stored; the payload's end stops the loop, so 12 bytes of int give three
    /// elements. It reads only while the caller enumerates, and failures surface there.
    /// </summary>
    internal static IEnumerable<T> UnSerializeElements<T>(byte[] payload, TypesById types)
    {
        var position = 0;
        while (position < payload.Length) yield return ReadValue<T>(payload, ref position, types);
    }

    /// <summary>The type under which a value is stored.</summary>
    internal static Type TypeOf(object value) => value is Type ? typeof(Type) : value.GetType();

    internal static object Create(Type type) => Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>
    /// Copies the value's memory as it lies, in the machine's byte order; Read with the same T is
    /// its counterpart.
    /// </summary>
    internal static byte[] Bytes<T>(T value) where T : unmanaged => MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)).ToArray();

    /// <summary>Fails where the number doesn't fit: it couldn't be read back.</summary>
    internal static byte[] Int16(int value) => Bytes(checked((short)value));

    /// <summary>
    /// The length counts UTF-8 bytes, not characters: "é" becomes 02 00 C3 A9. Text of more than
    /// 32767 bytes throws an OverflowException.
    /// </summary>
    internal static byte[] Text(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return [.. Int16(bytes.Length), .. bytes];
    }

    /// <summary>Bytes behind their length.</summary>
    internal static byte[] Framed(byte[] bytes) => [.. Bytes(bytes.Length), .. bytes];

    internal static T Read<T>(byte[] bytes, ref int position) where T : unmanaged => MemoryMarshal.Read<T>(Take(bytes, ref position, Unsafe.SizeOf<T>()));

    /// <summary>
    /// The inner Read runs before Take's body and moves the shared position past the length. For 02
    /// 00 C3 A9 at 0, Take starts at 2 with length 2. ReadFramed relies on the same order.
    /// </summary>
    internal static string ReadText(byte[] bytes, ref int position) => Encoding.UTF8.GetString(Take(bytes, ref position, Read<short>(bytes, ref position)));

    internal static byte[] ReadFramed(byte[] bytes, ref int position) => Take(bytes, ref position, Read<int>(bytes, ref position)).ToArray();

    /// <summary>
    /// A negative length or one beyond the array's end throws before the position moves. The span
    /// is a view of the array, not a copy.
    /// </summary>
    static ReadOnlySpan<byte> Take(byte[] bytes, ref int position, int length)
    {
        var taken = bytes.AsSpan(position, length);
        position += length;
        return taken;
    }

    static Array ReadArray(byte[] bytes, Type element, ref int position, TypesById types)
    {
        var array = Array.CreateInstance(element, Read<short>(bytes, ref position));
        // SetValue turns a null into the element type's default, so an array of enums comes back
        // with zeros.
        for (var i = 0; i < array.Length; i++) array.SetValue(UnSerializeBaseTypeData(bytes, element, ref position, types), i);
        return array;
    }
}
