using System.Globalization;
using System.Text;

namespace Keepfall.Game;

/// <summary>The check that client and server both apply to text that other players will see.</summary>
public static class PlainText
{
    /// <summary>Whether a text is free of rich-text tags and of characters that are invisible or control the layout.</summary>
    public static bool IsPlain(this string text) => text.EnumerateRunes().All(IsPlain);

    public static bool IsPlain(Rune rune) => rune.Value is not ('<' or '>') && rune != Rune.ReplacementChar && Rune.GetUnicodeCategory(rune)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
}
