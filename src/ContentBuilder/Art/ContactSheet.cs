/*
 * Lays the sprites out in rows and saves the sheet as a PNG. It takes two passes, because the
 * height of the surface is known only when every sprite has its place: the first fills places, the
 * second cuts each sprite out of its atlas page and draws it there with a frame and its name.
 */
using Keepfall.Engine;
using SkiaSharp;

namespace Keepfall.ContentBuilder;

/// <summary>A picture of all sprites of a bundle, each in its box and with its name.</summary>
public static class ContactSheet
{
    const int Width = 1600, Gap = 16, Label = 18;

    /// <param name="name">A bundle, or one folder of it: "imageatlas/skill".</param>
    public static void Draw(string bundlesDir, string name, string target)
    {
        using var bundle = new AssetBundle(Path.Combine(bundlesDir, name.Split('/')[0]));
        using var fonts = new AssetBundle(Path.Combine(bundlesDir, "_fonts"));
        using var typeface = SKTypeface.FromData(SKData.CreateCopy(fonts.Load<FontFile>("fonts", "text")!.Bytes.Span));
        // Sprites share pages, so each page is converted once and looked up by the sprite's
        // texture.
        var pages = bundle.Pages.ToDictionary(page => page, ToImage);
        var places = new List<(Sprite Sprite, SKRect Place)>();
        var (x, y, rowHeight) = (Gap, Gap, 0);
        var assets =
            from folder in bundle.Folders
            where name == bundle.Name || name == $"{bundle.Name}/{folder}"
            from asset in bundle.Names(folder)
            select bundle.Load<object>(folder, asset);
        foreach (var sprite in assets.OfType<Sprite>())
        {
            // The longer side is brought down to 400 pixels, and small sprites aren't enlarged:
            // 800 by 200 becomes 400 by 100.
            var scale = Math.Min(1, 400 / Math.Max(sprite.Box.Width, sprite.Box.Height));
            var (width, height) = (sprite.Box.Width * scale, sprite.Box.Height * scale);
            // Leaves about 6.5 pixels for each letter, so a name of 20 letters takes 130 plus the
            // gap even under a narrow sprite.
            var cell = (int)Math.Max(width, sprite.Name.Length * 6.5f) + Gap;
            if (x + cell > Width)
                (x, y, rowHeight) = (Gap, y + rowHeight, 0);
            places.Add((sprite, SKRect.Create(x, y, width, height)));
            x += cell;
            rowHeight = Math.Max(rowHeight, (int)height + Label + Gap);
        }

        // y is the top of the last row, whose height has yet to be added.
        using var surface = SKSurface.Create(new SKImageInfo(Width, y + rowHeight + Gap));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0x8f, 0xb8, 0xcc));
        using var font = new SKFont(typeface, 12);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var frame = new SKPaint { Color = new SKColor(0, 0, 0, 50), IsStroke = true };
        foreach (var (sprite, place) in places)
        {
            var scale = place.Width / sprite.Box.Width;
            var stored = SKRect.Create(sprite.X, sprite.Y, sprite.Width, sprite.Height);
            // Sprite coordinates run upwards and the canvas downwards, so the top is measured from
            // the upper edge of the box. If the box ends at 100 and the drawn part at 80, a scale
            // of .5 puts it 10 pixels below the top of its place.
            var drawn = SKRect.Create(
                place.Left + (sprite.Drawn.X - sprite.Box.X) * scale,
                place.Top + (sprite.Box.Max.Y - sprite.Drawn.Max.Y) * scale,
                sprite.Drawn.Width * scale,
                sprite.Drawn.Height * scale);
            canvas.DrawImage(pages[(AtlasPage)sprite.Texture], stored, drawn, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawRect(place, frame);
            canvas.DrawText(sprite.Name, place.Left, place.Bottom + 13, SKTextAlign.Left, font, ink);
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        using var file = File.Create(target);
        png.SaveTo(file);
    }

    static SKImage ToImage(AtlasPage page) =>
        SKImage.FromPixelCopy(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul), page.ReadPixels());
}
