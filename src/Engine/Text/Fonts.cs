using System.Text;

namespace Keepfall.Engine;

/// <summary>The fonts by name, and the source of glyphs.</summary>
public static class Fonts
{
    /// <summary>Stands in wherever another font lacks a character or can't be found.</summary>
    public const string Fallback = "text";

    /// <summary>The font of the pictures that players type. It is loaded with the first of them.</summary>
    const string Emoji = "emoji";

    static FontFile? emojiFile;

    static readonly Dictionary<string, FontFace> Faces = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Set by the window. The default only measures.</summary>
    public static IGlyphSource Source { get; set; } = new MeasuringGlyphs();

    /// <summary>Loads all fonts of the open bundles.</summary>
    public static void Open()
    {
        foreach (var font in Assets.All<FontFile>(AssetKind.Font))
        {
            if (font.Name == Emoji) emojiFile = font;
            else Add(font);
        }
    }

    public static void Add(FontFile file)
    {
        // Keep the existing face of the same file: its glyphs are cached.
        if (Faces.GetValueOrDefault(file.Name)?.File != file) Faces[file.Name] = new(file);
    }

    /// <summary>The face that draws a character: that of the named font, the fallback or the emoji, whichever has it first; null if none is loaded.</summary>
    public static FontFace? Face(string font, Rune character)
    {
        if (Faces.GetValueOrDefault(Typeface.For(font, character)) is { } named && named.Has(character)) return named;
        if (Faces.GetValueOrDefault(Fallback) is not { } fallback) return Faces.GetValueOrDefault(font);
        return !fallback.Has(character) && EmojiFace() is { } emoji && emoji.Has(character) ? emoji : fallback;
    }

    static FontFace? EmojiFace()
    {
        if (emojiFile is not null && !Faces.ContainsKey(Emoji)) Add(emojiFile);
        return Faces.GetValueOrDefault(Emoji);
    }

    public static FontFace? Face(string font) => Faces.GetValueOrDefault(font) ?? Faces.GetValueOrDefault(Fallback);
}
