/*
 * Composes a 900 x 506 card for each entry of a notices.json list and stores it as PNG bytes in a
 * data asset. Import loads the two typefaces once and shares them among the notices. Draw gets the
 * drawing from Miniature, builds one SVG group around it with Rays for the background and Write
 * for the text, and lets Rasteriser turn that into pixels.
 */
using System.Globalization;
using System.Xml.Linq;
using Keepfall.Engine;
using SkiaSharp;

namespace Keepfall.ContentBuilder;

/// <summary>Imports a list of picture notices. Each becomes a PNG file that the server hands out: a drawing beside a title and lines of text.</summary>
public sealed class NoticeImporter : IImporter
{
    const string Fonts = "_fonts/fonts/fonts.json";
    /// <summary>
    /// In units of the SVG. At density 1.5 the PNG measures 1350 x 759 pixels.
    /// </summary>
    const float Width = 900, Height = 506, Density = 1.5f, DrawingSize = 340;

    /// <summary>
    /// The middle of the drawing's square, which spans 65 to 405 across and 92 to 432 down, and the
    /// point where the rays start.
    /// </summary>
    static readonly SKPoint drawingCenter = new(235, 262);

    public bool Takes(string path) => path.EndsWith("/notices.json", StringComparison.Ordinal);

    /// <summary>
    /// The result depends on the font list and the drawings too, not only on the notices.
    /// </summary>
    public IEnumerable<string> AlsoReads(SourceFile source) => [Fonts, .. Miniature.FindFiles(File.ReadAllText(source.FullPath))];

    public void Import(SourceFile source)
    {
        var fonts = DataNode.Parse(File.ReadAllBytes(Path.Combine(source.ContentDir, Fonts)));
        using var title = Load(fonts["title"]);
        using var text = Load(fonts["text"]);
        foreach (var (name, notice) in source.ReadJson().Members)
        {
            source.Try(notice.Line, () =>
            {
                var png = Draw(source.ContentDir, notice, title, text);
                source.Add(AssetKind.Data, name, writer => writer.Write(png), notice.Line);
            });
        }
    }

    static SKTypeface Load(DataNode font)
    {
        using var data = SKData.CreateCopy(Package.Read(font["package"].Text, font["file"].Text));
        return SKTypeface.FromData(data);
    }

    static byte[] Draw(string contentDir, DataNode notice, SKTypeface titleFont, SKTypeface textFont)
    {
        notice.Allow("title", "lines", "drawing", "box");
        var (defs, drawing) = Miniature.Draw(contentDir, notice["drawing"], notice.Find("box"), DrawingSize);
        const string Frame = "<rect x=\"5\" y=\"5\" width=\"890\" height=\"496\" rx=\"30\"";
        // Baselines are 52 units apart: 268, 320, 372 and so on. The fifth, at 476, is the last
        // above the yellow border's lower edge at 492.
        var lines = notice["lines"].Items.Select((line, i) => Write(line.Text, textFont, 31, 268 + 52 * i, "#ffffff", 6));
        var group = XElement.Parse(string.Create(CultureInfo.InvariantCulture, $"""
            <g>
              {Frame} fill="url(#notice-sky)"/>
              <g clip-path="url(#notice-frame)">
                <path d="{Rays()}" fill="#ffffff" fill-opacity=".14"/>
                <ellipse cx="{drawingCenter.X}" cy="420" rx="170" ry="26" fill="#1b1e46" fill-opacity=".25"/>
              </g>
              {Frame} fill="none" stroke="#1b1e46" stroke-width="9"/>
              <rect x="14" y="14" width="872" height="478" rx="22" fill="none" stroke="#ffdf5e" stroke-width="5"/>
              <g transform="translate({drawingCenter.X - DrawingSize / 2} {drawingCenter.Y - DrawingSize / 2})">{drawing}</g>
              {Write(notice["title"].Text, titleFont, 62, 180, "#ffe27f", 13)}
              {string.Concat(lines)}
            </g>
            """));
        // Miniature puts a prefix such as 0- before the drawing's ids, so they can't clash with
        // notice-sky and notice-frame.
        defs = $"""
            <defs>
              <linearGradient id="notice-sky" x1="0" y1="0" x2="0" y2="1">
                <stop offset="0" stop-color="#66c6ff"/><stop offset="1" stop-color="#1c57ab"/>
              </linearGradient>
              <clipPath id="notice-frame">{Frame}/></clipPath>
            </defs>{defs}
            """;
        // Without trimming, the PNG keeps the full size of the card, including the empty corners
        // outside the rounded frame.
        return Rasteriser.Draw(defs, group, new Area(0, 0, Width, Height), Density, trim: false).Picture.ToPng();
    }

    /// <summary>Sunbeams from behind the drawing to beyond the frame.</summary>
    static string Rays()
    {
        // A ray and the gap after it share 360 / 14, about 25.7 degrees, half each. Ray 0 starts
        // at the right, at (1135, 262). The length of 900 passes the frame's farthest corner,
        // about 702 away, and the clip path cuts off the rest.
        const int Count = 14;
        var rays = Enumerable.Range(0, Count).Select(i => FormattableString.Invariant($"M{drawingCenter.X} {drawingCenter.Y}L{End(i)}L{End(i + .5f)}Z"));
        return string.Concat(rays);

        static string End(float ray)
        {
            var (sin, cos) = MathF.SinCos(ray / Count * MathF.Tau);
            return FormattableString.Invariant($"{drawingCenter.X + cos * Width} {drawingCenter.Y + sin * Width}");
        }
    }

    /// <summary>A centred line of text as a path, so that it doesn't depend on the fonts of the machine.</summary>
    static string Write(string line, SKTypeface typeface, float size, float baseline, string color, float outline)
    {
        const float Center = 640;
        using var font = new SKFont(typeface, size);
        using var path = font.GetTextPath(line, new SKPoint(Center - font.MeasureText(line) / 2, baseline));
        return string.Create(CultureInfo.InvariantCulture, $"""
            <path d="{path.ToSvgPathData()}" fill="{color}" stroke="#1b1e46" stroke-width="{outline}" stroke-linejoin="round" paint-order="stroke"/>
            """);
    }
}
