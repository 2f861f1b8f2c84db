using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>Parses attribute values of templates. A custom type needs a static <c>Parse(string)</c> method.</summary>
static class ValueText
{
    static readonly ConcurrentDictionary<Type, Func<string, object>> Readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch { "true" or "1" => true, "false" or "0" => false, _ => throw new FormatException("true or false") },
        [typeof(Vector2)] = text => new Vector2(Numbers(text, 2)),
        [typeof(Vector3)] = text => new Vector3(Numbers(text, 3)),
        [typeof(Area)] = text => ReadArea(text),
        [typeof(Color)] = text => Palette.Read(text),
        [typeof(Edges)] = text => ReadEdges(text),
    };

    public static object Read(Type type, string text)
    {
        try
        {
            return Readers.GetOrAdd(Nullable.GetUnderlyingType(type) ?? type, MakeReader)(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new TemplateException($"'{text}' is no {type.Name}: {e.Message}");
        }
    }

    /// <summary>A custom type's static Parse method. Such types are treated as immutable, so copies share their values.</summary>
    public static MethodInfo? ParseOf(Type type) =>
        !type.IsPrimitive && !type.IsEnum && type.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } parse && parse.ReturnType == type ? parse : null;

    static Func<string, object> MakeReader(Type type)
    {
        if (type.IsEnum) return text => ReadEnum(type, text);
        if (ParseOf(type) is { } parse) return text => Call(parse, text);
        if (type.IsAssignableTo(typeof(IConvertible))) return text => Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        return _ => throw new FormatException("a value of this type can't be written as text");
    }

    /// <summary>Reads a name, which may have hyphens as in "top-left", or a number; flags are joined by "|".</summary>
    static object ReadEnum(Type type, string text) =>
        Enum.TryParse(type, char.IsLetter(text.FirstOrDefault()) ? text.Replace('|', ',').Replace("-", "") : text, ignoreCase: true, out var value) ? value
        : throw new FormatException("one of " + string.Join(", ", Enum.GetNames(type)));

    /// <summary>The lower left corner, then width and height.</summary>
    static Area ReadArea(string text)
    {
        var n = Numbers(text, 4);
        return new(n[0], n[1], n[2], n[3]);
    }

    /// <summary>Left, top, right, bottom; or two numbers, for the sides and for top and bottom; or one for all.</summary>
    static Edges ReadEdges(string text)
    {
        var n = Numbers(text, text.Split(',').Length == 2 ? 2 : 4);
        return new(n[0], n[1], n[^2], n[^1]);
    }

    /// <summary>Reads <paramref name="count"/> numbers separated by commas, or one that stands for all.</summary>
    static float[] Numbers(string text, int count)
    {
        var parts = text.Split(',');
        if (parts.Length != 1 && parts.Length != count) throw new FormatException($"{count} numbers like {string.Join(',', Enumerable.Range(1, count))}");
        var numbers = Array.ConvertAll(parts, static part => float.Parse(part, CultureInfo.InvariantCulture));
        return numbers.Length == count ? numbers : [.. Enumerable.Repeat(numbers[0], count)];
    }

    static object Call(MethodInfo parse, string text)
    {
        try
        {
            return parse.Invoke(null, [text])!;
        }
        catch (TargetInvocationException e) when (e.InnerException is FormatException inner)
        {
            throw inner;
        }
    }
}
