using System.Buffers;
using System.Text;

namespace Keepfall.Engine.Desktop;

/// <summary>Rasterises one character. The bounds are in pixels from the pen on the baseline, y down.</summary>
readonly struct GlyphDrawing
{
    /// <summary>Oversampling factor for characters that have to grow.</summary>
    const int Finer = 4;

    readonly FontFace face;
    readonly Rune character;
    readonly float size, growth;

    public GlyphDrawing(FontFace face, Rune character, float size, float growth)
    {
        (this.face, this.character, this.size, this.growth) = (face, character, size, growth);
        (Left, Top, Width, Height) = face.PixelBox(character, size);
        if (growth == 0 || Width == 0 || Height == 0) return;
        var rim = (int)MathF.Ceiling(growth) + 1;
        (Left, Top, Width, Height) = (Left - rim, Top - rim, Width + rim * 2, Height + rim * 2);
    }

    public int Left { get; }
    public int Top { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Coverage of each pixel, 0 to 255.</summary>
    public byte[] Cover()
    {
        var cover = new byte[Width * Height];
        if (growth == 0)
        {
            face.Draw(character, size, cover, Width, Height, Width);
            return cover;
        }
        // Large enough for the large object heap, which a screen's worth of outlined characters would fill.
        var rented = ArrayPool<byte>.Shared.Rent(cover.Length * Finer * Finer);
        var fine = rented.AsSpan(0, cover.Length * Finer * Finer);
        fine.Clear();
        var (left, top, width, height) = face.PixelBox(character, size * Finer);
        var first = (top - Top * Finer) * Width * Finer + left - Left * Finer;
        face.Draw(character, size * Finer, fine[first..], width, height, Width * Finer);
        Grower.Grow(fine, Width * Finer, Height * Finer, Finer, growth, cover);
        ArrayPool<byte>.Shared.Return(rented);
        return cover;
    }
}
