/*
 * Turns a loosely typed value into the type a caller wants. Convert throws when that fails, while
 * TryConvert returns false and leaves the default. The overload for a run-time type looks up a
 * delegate that leads back to Convert<T>, so both ways follow the same rules. TryConvert picks a
 * branch by T; the helpers work in long or double and check the range, and Set hands the narrowed
 * number back as T.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>
/// Converts values between types. Texts are read and written in the invariant culture, so that "1.5" in a table isn't 15 on devices
/// with a decimal comma.
/// </summary>
public static class ValueConversion
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    /// <summary>The conversions to types known only at run time.</summary>
    static readonly Dictionary<Type, Func<object?, object?>> byType = new()
    {
        [typeof(bool)] = value => Convert<bool>(value),
        [typeof(byte)] = value => Convert<byte>(value),
        [typeof(short)] = value => Convert<short>(value),
        [typeof(int)] = value => Convert<int>(value),
        [typeof(uint)] = value => Convert<uint>(value),
        [typeof(long)] = value => Convert<long>(value),
        [typeof(float)] = value => Convert<float>(value),
        [typeof(double)] = value => Convert<double>(value),
        [typeof(DateTime)] = value => Convert<DateTime>(value),
        [typeof(string)] = Convert<string>,
    };

    /// <summary>
    /// Null comes back as null where T can hold it: Convert&lt;string&gt;(null) and
    /// Convert&lt;int?&gt;(null) give null, Convert&lt;int&gt;(null) throws. The extra test is
    /// needed because TryConvert reports false for null.
    /// </summary>
    public static T? Convert<T>(object? value) =>
        TryConvert<T>(value, out var result) || value is null && default(T) is null ? result : throw NoWay(value, typeof(T));

    /// <summary>Converts to numbers, bools, texts and dates; a value for any other type must already have it.</summary>
    public static object? Convert(object? value, Type type)
    {
        // Null is never an instance of a type, so it goes on to the steps below.
        if (type.IsInstanceOfType(value))
            return value;
        if (byType.TryGetValue(type, out var convert))
            return convert(value);
        // Reached by types outside the table, enums among them: a boxed number isn't turned into
        // an enum here, though Convert<T> does that. Null passes for reference types only.
        return value is null && !type.IsValueType ? null : throw NoWay(value, type);
    }

    /// <summary>False if the value can't be converted.</summary>
    public static bool TryConvert<T>(object? value, [MaybeNullWhen(false)] out T result)
    {
        // This is also the only way to a nullable type: a boxed int is taken as int?, but the text
        // "5" is not.
        if (value is T same)
        {
            result = same;
            return true;
        }
        // The branches below skip Set when their helper fails, so this default is what the caller
        // then gets.
        result = default;
        if (value is null)
            return false;
        // The JIT compiles a version for each value type, which keeps only its own branch and needs no boxing.
        if (typeof(T) == typeof(int))
            return TryInteger(value, int.MinValue, int.MaxValue, out var n) && Set((int)n, out result);
        if (typeof(T) == typeof(float))
            return TryFloat(value, out var n) && Set(n, out result);
        if (typeof(T) == typeof(bool))
            return TryBool(value, out var flag) && Set(flag, out result);
        if (typeof(T) == typeof(byte))
            return TryInteger(value, byte.MinValue, byte.MaxValue, out var n) && Set((byte)n, out result);
        if (typeof(T) == typeof(long))
            return TryInteger(value, long.MinValue, long.MaxValue, out var n) && Set(n, out result);
        if (typeof(T) == typeof(short))
            return TryInteger(value, short.MinValue, short.MaxValue, out var n) && Set((short)n, out result);
        if (typeof(T) == typeof(uint))
            return TryInteger(value, uint.MinValue, uint.MaxValue, out var n) && Set((uint)n, out result);
        if (typeof(T) == typeof(double))
            return TryDouble(value, out var n) && Set(n, out result);
        // Only texts become dates. Anything else turns into null here, which TryParse refuses.
        if (typeof(T) == typeof(DateTime))
            return DateTime.TryParse(value as string, culture, out var date) && Set(date, out result);
        if (typeof(T) == typeof(string))
            return Text(value) is { } text && Set(text, out result);
        // Takes a number or a text of digits such as "3", but not a member's name. Whether a
        // member with that number exists isn't checked.
        if (typeof(T).IsEnum && TryInteger(value, int.MinValue, int.MaxValue, out var number))
        {
            var member = (int)number;
            // A four-byte enum has the layout of an int and is reinterpreted without boxing. Other
            // sizes must go through ToObject.
            result = Unsafe.SizeOf<T>() == sizeof(int) ? Unsafe.As<int, T>(ref member) : (T)Enum.ToObject(typeof(T), member);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Unboxing demands the exact type, so TValue must be T itself. That is why callers cast first:
    /// a long passed for an int would throw.
    /// </summary>
    static bool Set<TValue, T>(TValue value, out T result)
    {
        result = (T)(object)value!;
        return true;
    }

    /// <summary>
    /// Limits are inclusive and apply after rounding: for a byte, 255.4 gives 255, but 255.5 rounds
    /// to 256 and is refused.
    /// </summary>
    static bool TryInteger(object value, long least, long most, out long number)
    {
        var known = true;
        number = 0;
        switch (value)
        {
            case int n: number = n; break;
            case byte n: number = n; break;
            case long n: number = n; break;
            case short n: number = n; break;
            case uint n: number = n; break;
            case bool flag: number = flag ? 1 : 0; break;
            case float n: known = TryRound(n, out number); break;
            case double n: known = TryRound(n, out number); break;
            // Texts must be whole numbers: "1.5" fails, although the double 1.5 is rounded to 2.
            case string text: known = long.TryParse(text, NumberStyles.Integer, culture, out number); break;
            case Enum member: number = System.Convert.ToInt64(member, culture); break;
            default: return false;
        }
        return known && number >= least && number <= most;
    }

    /// <summary>
    /// Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    static bool TryRound(double value, out long number)
    {
        value = Math.Round(value, MidpointRounding.ToEven);
        // The upper bound is 2^63 and excluded, because long.MaxValue has no exact double. NaN
        // fails both comparisons and is refused too.
        var fits = value is >= long.MinValue and < -(double)long.MinValue;
        number = fits ? (long)value : 0;
        return fits;
    }

    static bool TryFloat(object value, out float number)
    {
        switch (value)
        {
            case double n: number = (float)n; return true;
            // A comma counts as a group separator, so "1,234" is 1234. Texts too large for a float
            // parse as infinity, which the last test refuses along with NaN.
            case string text: return float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, culture, out number) && float.IsFinite(number);
        }
        // Convert integers directly: by way of a double some would be rounded twice.
        var known = TryInteger(value, long.MinValue, long.MaxValue, out var whole);
        number = whole;
        return known;
    }

    static bool TryDouble(object value, out double number)
    {
        switch (value)
        {
            case double n: number = n; return true;
            case float n: number = n; return true;
            case string text: return double.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, culture, out number) && double.IsFinite(number);
        }
        var known = TryInteger(value, long.MinValue, long.MaxValue, out var whole);
        number = whole;
        return known;
    }

    /// <summary>
    /// Texts must be "true" or "false" in any case; "1" is refused. Numbers are compared as doubles
    /// without rounding, so 0.4 is true.
    /// </summary>
    static bool TryBool(object value, out bool flag)
    {
        if (value is string text)
            return bool.TryParse(text, out flag);
        var known = TryDouble(value, out var number);
        flag = number != 0;
        return known;
    }

    /// <summary>
    /// Null means that there is no text form, and TryConvert then fails. G7 and G15 hide binary
    /// noise: 0.1 + 0.2 as doubles gives "0.3". An enum value without a name is written as its
    /// number.
    /// </summary>
    static string? Text(object value) => value switch
    {
        bool flag => flag ? bool.TrueString : bool.FalseString,
        float n => n.ToString("G7", culture),
        double n => n.ToString("G15", culture),
        Enum member => Enum.GetName(member.GetType(), member) ?? member.ToString("D"),
        byte or short or int or uint or long or DateTime => ((IFormattable)value).ToString(null, culture),
        _ => null,
    };

    static InvalidCastException NoWay(object? value, Type type) => new($"{value?.GetType().Name ?? "null"} \"{value}\" can't be taken as {type.Name}");
}
