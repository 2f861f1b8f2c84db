using System.Text;

namespace Keepfall.Engine;

/// <summary>The fonts by name, and the source of glyphs.</summary>
public static class Fonts
{
    /// <summary>Stands in wherever another font lacks a character or can't be found.</summary>
    public const string Fallback = "text";

    static readonly Dictionary<string, FontFace> Faces = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Set by the window. The default only measures.</summary>
    public static IGlyphSource Source { get; set; } = new MeasuringGlyphs();

    /// <summary>Loads all fonts of the open bundles.</summary>
    public static void Open()
    {
        foreach (var font in Assets.All<FontFile>(AssetKind.Font)) Add(font);
    }

    public static void Add(FontFile file)
    {
        // Keep the existing face of the same file: its glyphs are cached.
        if (Faces.GetValueOrDefault(file.Name)?.File != file) Faces[file.Name] = new(file);
    }

    /// <summary>The face that draws a character: the named font's if it has it, else the fallback's; null if neither is loaded.</summary>
    public static FontFace? Face(string font, Rune character) =>
        Faces.GetValueOrDefault(Typeface.For(font, character)) is { } face && face.Has(character)
            ? face
            : Faces.GetValueOrDefault(Fallback) ?? Faces.GetValueOrDefault(font);

    public static FontFace? Face(string font) => Faces.GetValueOrDefault(font) ?? Faces.GetValueOrDefault(Fallback);
}
