using System.Text;

namespace Keepfall.Engine;

/// <summary>Where a line may end: after blanks, and around Chinese characters, but never before closing or after opening punctuation.</summary>
static class LineBreaks
{
    const string NeverFirst = "，。、；：？！）》」』】〉〕”’…—～·％,.;:?!)]}%°℃";
    const string NeverLast = "（《「『【〈〔“‘([{$￥#";

    public static bool Between(Rune before, Rune after)
    {
        if (IsBlank(after)) return false;
        if (IsBlank(before)) return true;
        if (Has(NeverFirst, after) || Has(NeverLast, before)) return false;
        return IsWide(before) || IsWide(after) || before.Value == '-' && !Rune.IsDigit(after);
    }

    /// <summary>Breakable whitespace, which may hang over the end of a line. The no-break space isn't included.</summary>
    public static bool IsBlank(Rune character) => character.Value is ' ' or '\t' or 0x200B or 0x3000;

    static bool Has(string set, Rune character) => character.IsBmp && set.Contains((char)character.Value);

    /// <summary>Chinese, kana, full-width forms, symbols and gaps: a line may break around any of them.</summary>
    static bool IsWide(Rune character) =>
        character.Value is >= 0x2E80 and <= 0xA4CF or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F or >= 0xFF00 and <= 0xFFEF or >= 0xFFFC;
}
