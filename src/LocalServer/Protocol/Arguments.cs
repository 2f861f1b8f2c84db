namespace Keepfall.LocalServer;

/// <summary>
/// What a call's parameter accepts: a value of its own type, a whole number that fits for an int, long or enum, a finite number for
/// a float or double, and a list of such for an array. Nothing is parsed or rounded.
/// </summary>
static class Arguments
{
    /// <summary>Null when the value doesn't fit.</summary>
    public static object? Convert(object? value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(float)) return Number(value) is { } number && float.IsFinite((float)number) ? (float)number : null;
        if (type == typeof(double)) return Number(value) is { } number && double.IsFinite(number) ? number : null;
        if (type.IsInstanceOfType(value)) return value;
        if (type.IsArray) return value is IList list ? ToArray(list, type.GetElementType()!) : null;
        if (Whole(value) is not { } whole) return null;
        if (type == typeof(long)) return whole;
        if (whole != (int)whole) return null;
        if (!type.IsEnum) return type == typeof(int) ? (int)whole : null;
        var member = Enum.ToObject(type, whole);
        return Enum.IsDefined(type, member) ? member : null;
    }

    static Array? ToArray(IList list, Type element)
    {
        var array = Array.CreateInstance(element, list.Count);
        for (var i = 0; i < list.Count; i++)
        {
            if (Convert(list[i], element) is not { } item) return null;
            array.SetValue(item, i);
        }
        return array;
    }

    static long? Whole(object? value) => value is byte or short or int or uint or long ? System.Convert.ToInt64(value) : null;

    static double? Number(object? value) => value is float or double ? System.Convert.ToDouble(value) : Whole(value);
}
