namespace Keepfall.Game;

/// <summary>The kinds of numbers that named values convert into one another: int, float and byte.</summary>
static class PropertyNumber
{
    public static bool Is<T>() => typeof(T) == typeof(int) || typeof(T) == typeof(float) || typeof(T) == typeof(byte);

    // The casts by way of object cost nothing: each kind keeps only its own branch.
    public static double From<T>(T value) =>
        typeof(T) == typeof(int) ? (int)(object)value! : typeof(T) == typeof(float) ? (float)(object)value! : (byte)(object)value!;

    /// <summary>Cuts off the fraction, and for a byte everything above its bits.</summary>
    public static T To<T>(double number) =>
        typeof(T) == typeof(int) ? (T)(object)(int)number : typeof(T) == typeof(float) ? (T)(object)(float)number : (T)(object)(byte)(int)number;

    /// <summary>Cuts off the fraction of a number that lies within the kind's range.</summary>
    public static T ToChecked<T>(double number)
    {
        var rounded = Math.Round(number);
        var fits = typeof(T) == typeof(float) || (typeof(T) == typeof(int) ? rounded is >= int.MinValue and <= int.MaxValue : rounded is >= byte.MinValue and <= byte.MaxValue);
        return fits ? To<T>(number) : throw new OverflowException($"{number} is no {typeof(T).Name}");
    }

    /// <summary>A value of any kind by the standard rules, except that a fraction is cut off, not rounded.</summary>
    public static T? Convert<T>(object? value) =>
        Is<T>() && value is int or float or byte or double ? ToChecked<T>(ValueConversion.Convert<double>(value)) : ValueConversion.Convert<T>(value);
}
