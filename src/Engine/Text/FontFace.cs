using System.Buffers;
using System.Text;
using static StbTrueTypeSharp.StbTrueType;

namespace Keepfall.Engine;

/// <summary>Reads metrics and glyph bitmaps from a font file. Metrics are in ems.</summary>
public sealed unsafe class FontFace : IDisposable
{
    readonly stbtt_fontinfo info = new();
    readonly MemoryHandle bytes;
    readonly float em;

    public FontFace(FontFile file)
    {
        File = file;
        bytes = file.Bytes.Pin();
        // A file may hold several fonts; the first will do.
        var first = stbtt_GetFontOffsetForIndex((byte*)bytes.Pointer, 0);
        if (first < 0 || stbtt_InitFont(info, (byte*)bytes.Pointer, first) == 0) throw new AssetException($"{file.Name} is no font that can be read");
        em = stbtt_ScaleForMappingEmToPixels(info, 1);

        int ascent, descent, gap;
        if (stbtt_GetFontVMetricsOS2(info, &ascent, &descent, &gap) == 0) stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        var capital = Box(new('H'));
        Metrics = new(ascent * em, descent * em, (ascent - descent + gap) * em, capital.Y + capital.Height);
    }

    public FontFile File { get; }

    /// <summary>For size 1.</summary>
    public FontMetrics Metrics { get; }

    public bool Has(Rune character) => Index(character) != 0;

    /// <summary>For size 1.</summary>
    public float Advance(Rune character)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(info, Index(character), &advance, &bearing);
        return advance * em;
    }

    /// <summary>What the character covers, from the pen on the baseline, for size 1.</summary>
    public Area Box(Rune character)
    {
        int left, bottom, right, top;
        return stbtt_GetGlyphBox(info, Index(character), &left, &bottom, &right, &top) == 0
            ? default
            : new(left * em, bottom * em, (right - left) * em, (top - bottom) * em);
    }

    /// <summary>The glyph's bitmap bounds at a size in pixels, from the pen on the baseline, y down.</summary>
    public (int Left, int Top, int Width, int Height) PixelBox(Rune character, float pixels)
    {
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBox(info, Index(character), em * pixels, em * pixels, &left, &top, &right, &bottom);
        return (left, top, right - left, bottom - top);
    }

    /// <summary>Rasterises the glyph's coverage, starting at the corner of <see cref="PixelBox"/>.</summary>
    public void Draw(Rune character, float pixels, Span<byte> to, int width, int height, int rowLength)
    {
        fixed (byte* first = to)
            stbtt_MakeGlyphBitmap(info, first, width, height, rowLength, em * pixels, em * pixels, Index(character));
    }

    public void Dispose()
    {
        info.Dispose();
        bytes.Dispose();
    }

    int Index(Rune character) => stbtt_FindGlyphIndex(info, character.Value);
}
