using System.Text;

namespace Keepfall.Engine;

/// <summary>The art direction's rules for text: font, weight and outline width by size.</summary>
public static class Typeface
{
    public const string Title = "title";
    public const string Body = Fonts.Fallback;
    public const string Digits = "digits";

    /// <summary>The playful font is hard to read below this size.</summary>
    const float TitleFrom = 21;

    /// <summary>The font for "title" or "body"; any other name, or none, gives the one that suits the size.</summary>
    public static string For(string name, float size) => name switch
    {
        "title" => Title,
        "body" => Body,
        _ => size >= TitleFrom ? Title : Body,
    };

    /// <summary>The font for one character. Titles take their digits from another font: their own 0 looks like a missing glyph.</summary>
    public static string For(string font, Rune character) => character.Value is >= '0' and <= '9' && font == Title ? Digits : font;

    /// <summary>How much the letters grow on all sides: the title font is thin.</summary>
    public static float Growth(string font, float size) => font != Title ? 0 : size * .008f;

    /// <summary>The outline's width on each side.</summary>
    public static float Outline(float size) => MathF.Max(1.5f, size * .1f);
}
