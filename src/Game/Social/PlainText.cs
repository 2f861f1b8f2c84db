using System.Globalization;
using System.Text;

namespace Keepfall.Game;

/// <summary>The check that client and server both apply to text that other players will see.</summary>
public static class PlainText
{
    /// <summary>Whether a text is free of rich-text tags and of characters that are invisible or control the layout.</summary>
    public static bool IsPlain(this string text) => text.EnumerateRunes().All(IsPlain);

    public static bool IsPlain(Rune rune) => rune.Value is not ('<' or '>') && rune != Rune.ReplacementChar && !IsBlank(rune) && Rune.GetUnicodeCategory(rune)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);

    /// <summary>Letters and marks that show nothing, or an empty box: fillers, and selectors of another form.</summary>
    static bool IsBlank(Rune rune) => rune.Value is 0x34F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or 0x2800 or 0x3164 or 0xFFA0
        or >= 0x180B and <= 0x180F or >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF;
}
