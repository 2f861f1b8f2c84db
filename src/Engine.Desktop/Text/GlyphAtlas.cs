using System.Text;
using FontStashSharp;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>
/// Rasterises glyphs on first use, at their size on the screen, into one atlas texture. When that is full or the screen's size changes, it starts an
/// empty one, and the new <see cref="Version"/> makes all labels fetch their glyphs again.
/// </summary>
sealed class GlyphAtlas(GpuTextures textures) : MeasuringGlyphs
{
    /// <summary>Seconds for which a new screen size must hold: dragging the window's edge shouldn't redraw all glyphs in every frame.</summary>
    const double Settled = .25;

    /// <summary>Empty pixels between glyphs, so that neighbours don't bleed in.</summary>
    const int Gap = 1;

    /// <summary>Gamma correction of coverage: half-covered pixels look too dark on a screen, which would thin bright letters.</summary>
    static readonly byte[] Gamma = [.. Enumerable.Range(0, 256).Select(cover => (byte)MathF.Round(255 * MathF.Pow(cover / 255f, .62f)))];

    readonly Dictionary<(FontFace Face, int Size, int Growth, Rune Character), Glyph> glyphs = [];
    GlyphPage? page;
    FontAtlas? atlas;
    Texture2D? picture;
    int version = 1; // 0 is the version of texts that were only measured.
    float scale = 1, newScale = 1;
    double heldFor;

    public override int Version => version;

    /// <summary>Called once a frame.</summary>
    public void FollowScreen(double seconds)
    {
        var wanted = Canvas.ScaleFor(Screen.Size);
        heldFor = wanted == newScale ? heldFor + seconds : 0;
        newScale = wanted;
        if (newScale == scale || heldFor < Settled && page is not null) return;
        scale = newScale;
        Begin();
    }

    public override System.Numerics.Vector2 Snap(System.Numerics.Vector2 pen) => new(MathF.Round(pen.X * scale) / scale, MathF.Round(pen.Y * scale) / scale);

    public override Glyph Get(string font, float size, float outline, Rune character)
    {
        if (Fonts.Face(font, character) is not { } face) return default;
        // Sizes that differ by less than a sixteenth of a pixel share a picture.
        var key = (face, (int)MathF.Round(size * scale * 16), (int)MathF.Round(outline * scale * 16), character);
        if (glyphs.TryGetValue(key, out var glyph)) return glyph;
        return glyphs[key] = Draw(new(face, character, key.Item2 / 16f, key.Item3 / 16f));
    }

    Glyph Draw(GlyphDrawing drawing)
    {
        if (drawing.Width == 0 || drawing.Height == 0) return default;
        if (atlas is null) Begin();
        int x = 0, y = 0;
        if (!atlas!.AddRect(drawing.Width + Gap, drawing.Height + Gap, ref x, ref y))
        {
            Begin();
            if (!atlas.AddRect(drawing.Width + Gap, drawing.Height + Gap, ref x, ref y)) return default;
        }
        Show(drawing.Cover(), x, y, drawing.Width, drawing.Height);

        const float one = 1f / GlyphPage.Size;
        return new(
            page,
            new(x * one, y * one, drawing.Width * one, drawing.Height * one),
            new(drawing.Left / scale, -(drawing.Top + drawing.Height) / scale, drawing.Width / scale, drawing.Height / scale));
    }

    /// <summary>Starts an empty atlas texture. Quads that use the old one stay valid until their labels rebuild them.</summary>
    void Begin()
    {
        version++;
        glyphs.Clear();
        page = new();
        picture = textures.Of(page);
        atlas = new(GlyphPage.Size, GlyphPage.Size, 256, picture);
        int x = 0, y = 0;
        atlas.AddRect(GlyphPage.Spot + Gap, GlyphPage.Spot + Gap, ref x, ref y);
        var white = new byte[GlyphPage.Spot * GlyphPage.Spot];
        white.AsSpan().Fill(255);
        Show(white, x, y, GlyphPage.Spot, GlyphPage.Spot);
    }

    void Show(byte[] cover, int x, int y, int width, int height)
    {
        var pixels = new Microsoft.Xna.Framework.Color[cover.Length];
        for (var i = 0; i < cover.Length; i++)
        {
            var shown = Gamma[cover[i]];
            pixels[i] = new(shown, shown, shown, shown);
        }
        picture!.SetData(0, new Rectangle(x, y, width, height), pixels, 0, pixels.Length);
    }
}
