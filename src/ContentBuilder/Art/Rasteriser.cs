using System.Globalization;
using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Xml.Linq;
using Keepfall.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Keepfall.ContentBuilder;

/// <summary>Draws a group of an SVG into pixels.</summary>
public static class Rasteriser
{
    /// <summary>Part of the cache's keys. Change it when the same drawing gives other pixels.</summary>
    const int Version = 4;

    /// <summary>The pixels and the part of the box that they cover.</summary>
    public readonly record struct Result(Area Drawn, Picture Picture);

    /// <param name="defs">The drawing's definitions that the group may refer to.</param>
    /// <param name="group">Its own transform is ignored.</param>
    /// <param name="box">The area to draw, in units from the group's origin.</param>
    /// <param name="density">Pixels per unit.</param>
    /// <param name="trim">Leave out empty margins.</param>
    public static Result Draw(string defs, XElement group, Area box, float density, bool trim)
    {
        var placed = new XElement(group);
        placed.SetAttributeValue("transform", null);
        // Each group is rendered as an SVG of its own, because the renderer repeats filtered pictures within one.
        var root = string.Create(CultureInfo.InvariantCulture,
            $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{box.X} {box.Y} {box.Width} {box.Height}\" width=\"{box.Width}\" height=\"{box.Height}\">");
        var svg = $"{root}{defs}{placed.ToString(SaveOptions.DisableFormatting)}</svg>";
        var key = string.Create(CultureInfo.InvariantCulture, $"{Version} {density} {trim} {svg}");
        return Unpack(UserCache.GetOrMake(UserCache.Pictures, key, () => Draw(svg, box, density, trim)), box, density);
    }

    /// <summary>Whole pixels: the picture is stretched by less than one to fit.</summary>
    static (int Width, int Height) PixelSize(Area box, float density) =>
        (Math.Max(1, (int)MathF.Round(box.Width * density)), Math.Max(1, (int)MathF.Round(box.Height * density)));

    static byte[] Draw(string svg, Area box, float density, bool trim)
    {
        var (width, height) = PixelSize(box, density);
        using var drawing = new SKSvg();
        var picture = drawing.FromSvg(svg);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(width / box.Width, height / box.Height);
            canvas.Translate(-picture!.CullRect.Left, -picture.CullRect.Top);
            canvas.DrawPicture(picture);
        }
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        var cut = trim ? Trim(pixels, width, height) : new SKRectI(0, 0, width, height);
        // Of a picture whose columns are all equal, such as a sky, one column is stored and stretched.
        var storedWidth = trim && HasEqualColumns(pixels, width, cut) ? 1 : cut.Width;
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(new DeflateStream(bytes, CompressionLevel.Fastest, leaveOpen: true));
        foreach (var number in (ReadOnlySpan<int>)[cut.Left, cut.Top, cut.Width, cut.Height, storedWidth])
            writer.Write(number);
        for (var y = cut.Top; y < cut.Bottom; y++)
            writer.Write(MemoryMarshal.AsBytes(pixels.Slice(y * width + cut.Left, storedWidth)));
        writer.Close();
        return bytes.ToArray();
    }

    static Result Unpack(byte[] bytes, Area box, float density)
    {
        using var reader = new BinaryReader(new DeflateStream(new MemoryStream(bytes), CompressionMode.Decompress));
        var (left, top, width, height, storedWidth) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        var full = PixelSize(box, density);
        var (unitX, unitY) = (box.Width / full.Width, box.Height / full.Height);
        return new Result(
            new Area(box.X + left * unitX, box.Y + top * unitY, width * unitX, height * unitY),
            new Picture(storedWidth, height, reader.ReadBytes(storedWidth * height * 4)));
    }

    static bool HasEqualColumns(ReadOnlySpan<uint> pixels, int width, SKRectI cut)
    {
        for (var y = cut.Top; y < cut.Bottom; y++)
        {
            var row = pixels.Slice(y * width + cut.Left, cut.Width);
            if (row.ContainsAnyExcept(row[0])) return false;
        }
        return true;
    }

    /// <summary>The rectangle of visible pixels, one pixel larger on each side so that a rotated sprite has smooth edges.</summary>
    static SKRectI Trim(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? new SKRectI(0, 0, 1, 1)
            : new SKRectI(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(width, right + 1), Math.Min(height, bottom + 1));
    }
}
