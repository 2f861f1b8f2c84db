using System.Globalization;

namespace Keepfall.Engine;

/// <summary>
/// Reads the tags of rich text: color, size, font, voffset, space and sprite, in any case, with or without quotes, closed in any order.
/// Known tags without an effect here are dropped; anything else in angle brackets stays as text, so that no text of a server or player can break a label.
/// </summary>
static class TextTags
{
    const float LargestSize = 300;

    static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = new(1, 0, 0), ["green"] = new(0, .5f, 0), ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, .92f, .016f), ["orange"] = Color.Parse("ffa500"), ["purple"] = Color.Parse("800080"), ["grey"] = new(.5f, .5f, .5f),
        ["gray"] = new(.5f, .5f, .5f), ["cyan"] = new(0, 1, 1), ["magenta"] = new(1, 0, 1), ["lime"] = new(0, 1, 0), ["brown"] = Color.Parse("a52a2a"),
    };

    static readonly HashSet<string> Ignored =
        new(StringComparer.OrdinalIgnoreCase) { "b", "i", "u", "s", "a", "material", "link", "align", "alpha", "mark", "nobr" };

    // The values outside the open tags. One stack for each property, since texts close their tags in any order.
    static readonly Stack<float> Sizes = new();
    static readonly Stack<Color?> Colors = new();
    static readonly Stack<string> Fonts = new();
    static readonly Stack<float> Raises = new();

    /// <param name="of">Supplies the sprites and any custom tags.</param>
    public static void Read(ReadOnlySpan<char> text, TextStyle style, StyledText into, RichText of)
    {
        Sizes.Clear();
        Colors.Clear();
        Fonts.Clear();
        Raises.Clear();
        while (text.Length > 0)
        {
            var open = text.IndexOf('<');
            var length = open < 0 ? -1 : text[open..].IndexOf('>');
            if (length < 0) break;
            var plain = text[..open];
            var tag = text[(open + 1)..(open + length)];
            var rest = text[(open + length + 1)..];
            if (plain.Length > 0) into.Add(plain, style);
            if (of.ReadTag(tag, rest, ref style, into) || Apply(tag, ref style, into, of)) text = rest;
            else
            {
                into.Add("<", style);
                text = text[(open + 1)..];
            }
        }
        if (text.Length > 0) into.Add(text, style);
    }

    static bool Apply(ReadOnlySpan<char> tag, ref TextStyle style, StyledText into, RichText of)
    {
        var close = tag.StartsWith("/");
        if (close) tag = tag[1..];
        var end = tag.IndexOfAny('=', ' ');
        var name = (end < 0 ? tag : tag[..end]).ToString().ToLowerInvariant();
        var value = end < 0 ? "" : Unquoted(tag[(end + 1)..]);
        switch (name)
        {
            case "size":
                if (close) style = style with { Size = Close(Sizes, style.Size) };
                else if (Length(value, style.Size, out var size)) style = style with { Size = Open(Sizes, style.Size, Math.Clamp(size, 1, LargestSize)) };
                else return false;
                return true;
            case "color":
                if (close) style = style with { Color = Close(Colors, style.Color) };
                else if (Names.TryGetValue(value.ToString(), out var color) || Color.TryParse(value, out color))
                    style = style with { Color = Open(Colors, style.Color, color) };
                else return false;
                return true;
            case "font":
                style = style with { Font = close ? Close(Fonts, style.Font) : Open(Fonts, style.Font, value.ToString()) };
                return true;
            case "voffset":
                if (close) style = style with { Raise = Close(Raises, style.Raise) };
                else if (Length(value, style.Size, out var raise))
                    style = style with { Raise = Open(Raises, style.Raise, Math.Clamp(raise, -LargestSize, LargestSize)) };
                else return false;
                return true;
            case "space":
                if (!Length(value, style.Size, out var space)) return false;
                into.AddGap(Math.Clamp(space, -LargestSize, LargestSize), style);
                return true;
            case "sprite":
                if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var index)) return false;
                if (of.SpriteOf(index) is { Size: { Y: > 0 } shape }) into.AddGap(style.Size * StyledText.SpriteHeight * shape.X / shape.Y, style, index);
                return true;
            case "br":
                into.Add("\n", style);
                return true;
            default:
                return Ignored.Contains(name);
        }
    }

    /// <summary>Strips the quotes, and any further attributes after a quoted value, such as a font's material.</summary>
    static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value)
    {
        value = value.Trim();
        if (value.Length == 0 || value[0] is not ('"' or '\'')) return value;
        var end = value[1..].IndexOf(value[0]);
        return end < 0 ? value[1..] : value[1..(end + 1)];
    }

    /// <summary>A number in units, "em" or "%" of the letters' size, or "px".</summary>
    static bool Length(ReadOnlySpan<char> value, float size, out float length)
    {
        var unit = 1f;
        if (value.EndsWith("em")) unit = size;
        else if (value.EndsWith("%")) unit = size / 100;
        value = value.TrimEnd("pxem%");
        var read = float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out length) && float.IsFinite(length);
        length *= unit;
        return read;
    }

    /// <summary>Remembers the old value for the closing tag and gives the new one.</summary>
    static T Open<T>(Stack<T> outside, T old, T value)
    {
        outside.Push(old);
        return value;
    }

    /// <summary>The value before the tag was opened; a closing tag without an opening one changes nothing.</summary>
    static T Close<T>(Stack<T> outside, T current) => outside.Count > 0 ? outside.Pop() : current;
}
