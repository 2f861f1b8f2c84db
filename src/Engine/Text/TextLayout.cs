using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Keepfall.Engine;

/// <summary>Breaks styled text into lines and positions each character. Works without a window and reuses its buffers.</summary>
public sealed class TextLayout
{
    /// <summary>Tolerance, so that a text still fits when its measured width is passed back as the limit.</summary>
    const float Rounding = .01f;

    /// <summary>Lower limit of the scale in <see cref="Shrink"/>.</summary>
    const float Smallest = .33f;

    /// <summary>
    /// A line from the character <paramref name="First"/> up to, but not including, <paramref name="End"/>. The width excludes trailing blanks;
    /// baseline and bottom are distances from the top of the text.
    /// </summary>
    public readonly record struct Line(int First, int End, float Width, float Baseline, float Bottom);

    readonly List<Line> lines = [];
    readonly List<float> places = [];
    StyledText text = new();
    float scale;
    float spacing;

    /// <summary>The part of a line's height that is mere spacing, and may stick out of the text's box.</summary>
    float air;

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>The pen's x before each character, from the start of its line.</summary>
    public ReadOnlySpan<float> Places => CollectionsMarshal.AsSpan(places);

    public Vector2 Size { get; private set; }

    /// <summary>The factor that was applied to all text sizes.</summary>
    public float Scale => scale;

    /// <summary>Lays the text out, wrapping lines that are wider than <paramref name="width"/>.</summary>
    public void Arrange(StyledText styled, float width = float.PositiveInfinity, float scaled = 1, float lineSpacing = 1.25f)
    {
        text = styled;
        scale = scaled;
        spacing = lineSpacing;
        lines.Clear();
        places.Clear();
        Size = Vector2.Zero;

        var items = text.Items;
        air = text.Style(0).Size * scale * (spacing - 1);
        var (first, breakAt, pen) = (0, -1, 0f);
        for (var i = 0; i < items.Length; i++)
        {
            var character = items[i].Character;
            if (character.Value == '\n')
            {
                places.Add(pen);
                EndLine(first, i + 1);
                first = i + 1;
                breakAt = -1;
                pen = 0;
                continue;
            }
            if (i > first && LineBreaks.Between(items[i - 1].Character, character)) breakAt = i;
            var advance = Advance(items[i]);
            if (pen + advance > width + Rounding && i > first && !LineBreaks.IsBlank(character))
            {
                // Without a place to break, cut the word at the end of the line.
                var next = breakAt > first ? breakAt : i;
                places.RemoveRange(next, places.Count - next);
                EndLine(first, next);
                first = next;
                breakAt = -1;
                pen = 0;
                i = next - 1;
                continue;
            }
            places.Add(pen);
            pen += advance;
        }
        EndLine(first, items.Length);
    }

    /// <summary>Makes the text smaller until it fits, down to a third.</summary>
    public void Shrink(StyledText styled, Vector2 room, bool wrap, float lineSpacing = 1.25f)
    {
        var size = 1f;
        while (true)
        {
            Arrange(styled, wrap ? room.X : float.PositiveInfinity, size, lineSpacing);
            if (size <= Smallest || Fits(room)) return;
            // Without wrapping, the needed scale follows directly from the width.
            var direct = !wrap && room.X > 0 && Size.X > room.X;
            size = MathF.Max(Smallest, size * (direct ? room.X / Size.X * .999f : .95f));
        }
    }

    /// <summary>
    /// Finds where a text that is too large has to end with an ellipsis: the number of characters that stay, and the pen's x for the ellipsis, which
    /// is -1 when everything fits.
    /// </summary>
    public (int Count, float Dots) Cut(Vector2 room, float dotsWidth)
    {
        if (Fits(room)) return (places.Count, -1);
        var last = 0;
        while (last + 1 < lines.Count && lines[last + 1].Bottom - air <= room.Y) last++;
        var line = lines[last];
        if (last == lines.Count - 1 && line.Width <= room.X + Rounding) return (places.Count, -1);
        var end = line.End;
        while (end > line.First && (text.Items[end - 1].Character.Value == '\n' || places[end - 1] + Advance(text.Items[end - 1]) + dotsWidth > room.X)) end--;
        return (end, end > line.First ? places[end - 1] + Advance(text.Items[end - 1]) : 0);
    }

    public int LineOf(int item)
    {
        for (var i = 0; i < lines.Count; i++)
            if (item < lines[i].End) return i;
        return lines.Count - 1;
    }

    /// <summary>The pen's x before a character, or after the last one, from the start of its line.</summary>
    public float PenAt(int item)
    {
        if (item < places.Count) return places[item];
        return places.Count == 0 || text.Items[^1].Character.Value == '\n' ? 0 : places[^1] + Advance(text.Items[^1]);
    }

    /// <summary>Control characters, and the skin colour after an emoji: the font has but one colour.</summary>
    public static bool HasNoPicture(Rune character) => Rune.IsControl(character) || character.Value is >= 0x1F3FB and <= 0x1F3FF;

    float Advance(in StyledText.Item item)
    {
        if (item.Gap != 0) return item.Gap * scale;
        if (HasNoPicture(item.Character)) return 0;
        var style = text.Style(item.Style);
        return Fonts.Source.Advance(Typeface.For(style.Font, style.Size), style.Size * scale, item.Character);
    }

    bool Fits(Vector2 room) =>
        (room.X <= 0 || Size.X <= room.X + Rounding) && (room.Y <= 0 || lines.Count < 2 || Size.Y - air <= room.Y + Rounding);

    void EndLine(int first, int end)
    {
        var items = text.Items;
        var shown = end;
        while (shown > first && (items[shown - 1].Character.Value == '\n' || LineBreaks.IsBlank(items[shown - 1].Character))) shown--;
        var width = shown > first ? places[shown - 1] + Advance(items[shown - 1]) : 0;

        // Half the line lies above the middle of its capitals and half below, so that one line sits in the middle of its box.
        var (above, below) = (0f, 0f);
        for (var i = first; i < Math.Max(end, first + 1) && i < items.Length; i++) Measure(text.Style(items[i].Style), ref above, ref below);
        if (above == 0) Measure(text.Style(items.Length > 0 ? items[^1].Style : 0), ref above, ref below);
        lines.Add(new(first, end, width, Size.Y + above, Size.Y + above + below));
        Size = new(MathF.Max(Size.X, width), Size.Y + above + below);
    }

    void Measure(in TextStyle style, ref float above, ref float below)
    {
        var size = style.Size * scale;
        var middle = Fonts.Source.Metrics(Typeface.For(style.Font, style.Size), size).CapHeight / 2;
        above = MathF.Max(above, size * spacing / 2 + middle);
        below = MathF.Max(below, size * spacing / 2 - middle);
    }
}
