using System.Numerics;
using System.Text;

namespace Keepfall.Engine;

/// <summary>
/// The font queries of text layout and drawing. Sizes and results are in text units; the source converts to pixels. A character that a font lacks
/// comes from the <see cref="Fonts.Fallback"/>.
/// </summary>
public interface IGlyphSource
{
    /// <summary>Incremented when earlier glyphs become invalid, such as after a screen resize; labels then rebuild their quads.</summary>
    int Version { get; }

    FontMetrics Metrics(string font, float size);

    /// <summary>How far the pen moves on; the same with a window and without.</summary>
    float Advance(string font, float size, Rune character);

    /// <summary>The nearest place for the pen where a glyph's pixels fall on whole pixels of the screen, which keeps small letters sharp.</summary>
    Vector2 Snap(Vector2 pen);

    /// <summary>
    /// A white glyph, tinted by its quad and grown by <paramref name="outline"/> on all sides. An outlined text is drawn twice: all grown glyphs in
    /// the outline's colour, then the plain ones over them.
    /// </summary>
    Glyph Get(string font, float size, float outline, Rune character);
}
