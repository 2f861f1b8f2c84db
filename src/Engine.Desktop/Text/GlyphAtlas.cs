using System.Text;
using FontStashSharp;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>
/// Rasterises glyphs on first use, at their size on the screen, into an atlas texture. When that is full or the screen's size changes, it starts with an
/// empty one, and the new <see cref="Version"/> makes all labels fetch their glyphs again.
/// </summary>
sealed class GlyphAtlas(GpuTextures textures) : MeasuringGlyphs
{
    /// <summary>Seconds for which a new screen size must hold: dragging the window's edge shouldn't redraw all glyphs in every frame.</summary>
    const double Settled = .25;

    /// <summary>Empty pixels between glyphs, so that neighbours don't bleed in.</summary>
    const int Gap = 1;

    /// <summary>In pixels. A page has room for no larger glyph.</summary>
    const int Largest = GlyphPage.Size - GlyphPage.Spot - 2 * Gap;

    /// <summary>Pages for glyphs that are shown at the same time. Large windows may need a second one; beyond the last, letters are missing.</summary>
    const int MostPages = 4;

    /// <summary>Gamma correction of coverage: half-covered pixels look too dark on a screen, which would thin bright letters.</summary>
    static readonly byte[] Gamma = [.. Enumerable.Range(0, 256).Select(cover => (byte)MathF.Round(255 * MathF.Pow(cover / 255f, .62f)))];

    readonly Dictionary<(FontFace Face, int Size, int Growth, Rune Character), Glyph> glyphs = [];
    readonly List<Page> pages = [];

    /// <summary>Pages that labels used until the last start. This frame may still draw them.</summary>
    readonly List<Page> former = [];

    /// <summary>Frames since the last start. All labels have fetched their glyphs again after one.</summary>
    int age;

    int version = 1; // 0 is the version of texts that were only measured.
    float scale = 1, newScale = 1;
    double heldFor;

    public override int Version => version;

    /// <summary>Called once a frame, before anything is drawn.</summary>
    public void FollowScreen(double seconds)
    {
        foreach (var page in former) page.Picture.Dispose();
        former.Clear();
        age++;
        var wanted = Canvas.ScaleFor(Screen.Size);
        heldFor = wanted == newScale ? heldFor + seconds : 0;
        newScale = wanted;
        if (newScale == scale || heldFor < Settled && pages.Count > 0) return;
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
        var (width, height) = (drawing.Width, drawing.Height);
        if (Math.Min(width, height) == 0 || Math.Max(width, height) > Largest) return default;
        int x = 0, y = 0;
        if (pages.Count == 0 || !pages[^1].Atlas.AddRect(width + Gap, height + Gap, ref x, ref y))
        {
            // What doesn't fit right after a start won't fit after another either.
            if (pages.Count == 0 || age > 1) Begin();
            else if (pages.Count < MostPages) AddPage();
            else return default;
            pages[^1].Atlas.AddRect(width + Gap, height + Gap, ref x, ref y);
        }
        Show(drawing.Cover(), x, y, width, height);

        const float one = 1f / GlyphPage.Size;
        return new(
            pages[^1].Texture,
            new(x * one, y * one, width * one, height * one),
            new(drawing.Left / scale, -(drawing.Top + height) / scale, width / scale, height / scale));
    }

    /// <summary>Starts with an empty page. Quads that use the others stay valid until their labels rebuild them, in the next frame.</summary>
    void Begin()
    {
        version++;
        age = 0;
        glyphs.Clear();
        former.AddRange(pages);
        pages.Clear();
        AddPage();
    }

    void AddPage()
    {
        var texture = new GlyphPage();
        var picture = textures.Of(texture);
        var atlas = new FontAtlas(GlyphPage.Size, GlyphPage.Size, 256, picture);
        pages.Add(new(texture, picture, atlas));
        int x = 0, y = 0;
        atlas.AddRect(GlyphPage.Spot + Gap, GlyphPage.Spot + Gap, ref x, ref y);
        var white = new byte[GlyphPage.Spot * GlyphPage.Spot];
        white.AsSpan().Fill(255);
        Show(white, x, y, GlyphPage.Spot, GlyphPage.Spot);
    }

    /// <summary>Fills a part of the last page.</summary>
    void Show(byte[] cover, int x, int y, int width, int height)
    {
        var pixels = new Microsoft.Xna.Framework.Color[cover.Length];
        for (var i = 0; i < cover.Length; i++)
        {
            var shown = Gamma[cover[i]];
            pixels[i] = new(shown, shown, shown, shown);
        }
        pages[^1].Picture.SetData(0, new Rectangle(x, y, width, height), pixels, 0, pixels.Length);
    }

    readonly record struct Page(GlyphPage Texture, Texture2D Picture, FontAtlas Atlas);
}
