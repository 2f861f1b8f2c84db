using System.Text;
using FontStashSharp;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>
/// Draws glyphs when texts first need them, at the size they have on the screen, and keeps them all in one picture. When that is
/// full, or the screen has another size, a new one is begun and the texts ask again.
/// </summary>
sealed class GlyphAtlas(GpuTextures textures) : MeasuringGlyphs
{
    /// <summary>Seconds for which a new size must hold, so that dragging the window's edge doesn't draw all glyphs in every frame.</summary>
    const double Settled = .25;

    /// <summary>Empty pixels around each glyph, so that neighbours never shine in.</summary>
    const int Gap = 1;

    /// <summary>Screens show half-covered pixels too dark, which thins bright letters: they are drawn a little fuller.</summary>
    static readonly byte[] Shown = [.. Enumerable.Range(0, 256).Select(cover => (byte)MathF.Round(255 * MathF.Pow(cover / 255f, .62f)))];

    readonly Dictionary<(FontFace Face, int Size, int Growth, Rune Character), Glyph> glyphs = [];
    GlyphPage? page;
    FontAtlas? atlas;
    Texture2D? picture;
    int version = 1; // texts that were only measured so far have version 0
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

    /// <summary>Starts an empty picture. The old one stays good for what was drawn from it, until the texts ask again.</summary>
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
            var shown = Shown[cover[i]];
            pixels[i] = new(shown, shown, shown, shown);
        }
        picture!.SetData(0, new Rectangle(x, y, width, height), pixels, 0, pixels.Length);
    }
}
