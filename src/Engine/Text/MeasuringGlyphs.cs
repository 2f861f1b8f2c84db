using System.Numerics;
using System.Text;

namespace Keepfall.Engine;

/// <summary>Measures text without ever drawing it. Without any font a Chinese character is as wide as high, others half as wide.</summary>
public class MeasuringGlyphs : IGlyphSource
{
    static readonly FontMetrics Plain = new(.88f, -.12f, 1.2f, .73f);

    public virtual int Version => 0;

    public FontMetrics Metrics(string font, float size)
    {
        var one = Fonts.Face(font)?.Metrics ?? Plain;
        return new(one.Ascent * size, one.Descent * size, one.LineHeight * size, one.CapHeight * size);
    }

    public float Advance(string font, float size, Rune character) =>
        size * (Fonts.Face(font, character)?.Advance(character) ?? (character.Value >= 0x2E80 ? 1 : .5f));

    public virtual Vector2 Snap(Vector2 pen) => pen;

    public virtual Glyph Get(string font, float size, float outline, Rune character) => default;
}
