namespace Keepfall.Game;

/// <summary>Conversions between the number types of named values: int, float and byte.</summary>
static class PropertyNumber
{
    public static bool Is<T>() => typeof(T) == typeof(int) || typeof(T) == typeof(float) || typeof(T) == typeof(byte);

    // The casts through object don't box: the JIT keeps only the branch for T.
    public static double From<T>(T value) =>
        typeof(T) == typeof(int) ? (int)(object)value! : typeof(T) == typeof(float) ? (float)(object)value! : (byte)(object)value!;

    /// <summary>Truncates the fraction; a byte wraps around.</summary>
    public static T To<T>(double number) =>
        typeof(T) == typeof(int) ? (T)(object)(int)number : typeof(T) == typeof(float) ? (T)(object)(float)number : (T)(object)(byte)(int)number;

    /// <summary>Truncates the fraction; throws when the number is out of the type's range.</summary>
    public static T ToChecked<T>(double number)
    {
        var rounded = Math.Round(number);
        var fits = typeof(T) == typeof(float)
            || (typeof(T) == typeof(int) ? rounded is >= int.MinValue and <= int.MaxValue : rounded is >= byte.MinValue and <= byte.MaxValue);
        return fits ? To<T>(number) : throw new OverflowException($"{number} is no {typeof(T).Name}");
    }

    /// <summary>As <c>ValueConversion.Convert</c>, except that fractions are truncated, not rounded.</summary>
    public static T? Convert<T>(object? value) =>
        Is<T>() && value is int or float or byte or double ? ToChecked<T>(ValueConversion.Convert<double>(value)) : ValueConversion.Convert<T>(value);
}
