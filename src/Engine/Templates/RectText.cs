using System.Globalization;
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// The short form of a place on a canvas: <c>where size offset</c>, each of which may be missing.
/// <list type="bullet">
/// <item>where: center (the default), top, bottom, left, right or a corner like top-left; that point lies on the same point of the parent</item>
/// <item>size: 220x84. A star stands for the parent's size: *x80 spans its width, *-40x80 is 40 shorter. Defaults to the size of the sprite or text</item>
/// <item>offset: 12,-8 moves it right and down</item>
/// </list>
/// <c>fill</c> covers the parent, with optional margins: one number for all sides, two for the sides and for top and bottom, or left,top,right,bottom.
/// <c>drawn</c> puts it where its sprite lies in the source drawing, with the drawing's centre on the parent's; the pivot is the sprite's origin.
/// </summary>
static class RectText
{
    public static void Apply(UiRect rect, string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).AsSpan();
        if (parts is ["fill", ..])
        {
            var margins = parts.Length > 1 ? (Edges)ValueText.Read(typeof(Edges), parts[1]) : default;
            if (parts.Length > 2) throw Wrong(text);
            (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
            rect.OffsetMin = new(margins.Left, margins.Bottom);
            rect.OffsetMax = new(-margins.Right, -margins.Top);
            return;
        }
        if (parts is ["drawn", ..])
        {
            var sprite = ObjectPlace.SpriteOf(rect.Object);
            rect.AnchorMin = rect.AnchorMax = new(.5f);
            rect.Pivot = -sprite.Box.Min / sprite.Size;
            rect.SizeDelta = sprite.Size;
            rect.AnchoredPosition = sprite.Place + Offset(parts[1..], text);
            return;
        }

        var where = new Vector2(.5f);
        if (parts is [var first, ..] && char.IsLetter(first[0]))
        {
            where = Where(first);
            parts = parts[1..];
        }
        rect.AnchorMin = rect.AnchorMax = where;
        if (parts is [var second, ..] && IsSize(second))
        {
            var cross = parts[0].IndexOf('x');
            var (width, wide) = Length(parts[0].AsSpan(0, cross), text);
            var (height, high) = Length(parts[0].AsSpan(cross + 1), text);
            rect.AnchorMin = new(wide ? 0 : where.X, high ? 0 : where.Y);
            rect.AnchorMax = new(wide ? 1 : where.X, high ? 1 : where.Y);
            rect.SizeDelta = new(width, height);
            parts = parts[1..];
        }
        else if (rect.Get<IPreferredSize>() is { } contents) rect.SizeDelta = contents.PreferredSize;
        rect.AnchoredPosition = Offset(parts, text) + (rect.Pivot - where) * rect.SizeDelta;
    }

    /// <summary>Adds the size of <paramref name="other"/> to a rectangle text that has none.</summary>
    public static string WithSizeOf(string other, string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        if (parts.Exists(IsSize) || parts is ["fill" or "drawn", ..] || Array.Find(other.Split(' '), IsSize) is not { } size) return text;
        parts.Insert(parts is [var first, ..] && char.IsLetter(first[0]) ? 1 : 0, size);
        return string.Join(' ', parts);
    }

    static bool IsSize(string part) => !char.IsLetter(part[0]) && part.Contains('x');

    /// <summary>A point of a rectangle in fractions, by its name or as numbers.</summary>
    public static Vector2 Where(string name)
    {
        if (!char.IsLetter(name[0])) return (Vector2)ValueText.Read(typeof(Vector2), name);
        var point = new Vector2(.5f);
        foreach (var part in name.Split('-'))
        {
            switch (part)
            {
                case "center": break;
                case "left": point.X = 0; break;
                case "right": point.X = 1; break;
                case "bottom": point.Y = 0; break;
                case "top": point.Y = 1; break;
                default: throw new TemplateException($"'{name}' is no place like center, top or bottom-left");
            }
        }
        return point;
    }

    static Vector2 Offset(ReadOnlySpan<string> parts, string whole) => parts switch
    {
        [] => Vector2.Zero,
        [var offset] => (Vector2)ValueText.Read(typeof(Vector2), offset),
        _ => throw Wrong(whole),
    };

    static (float Length, bool OfParent) Length(ReadOnlySpan<char> text, string whole)
    {
        var ofParent = text.StartsWith("*");
        if (ofParent) text = text[1..];
        if (text.IsEmpty && ofParent) return (0, true);
        return float.TryParse(text, CultureInfo.InvariantCulture, out var length) ? (length, ofParent) : throw Wrong(whole);
    }

    static TemplateException Wrong(string text) => new($"'{text}' is no rectangle like 'top-left 220x84 12,-8' or 'fill 10'");
}
