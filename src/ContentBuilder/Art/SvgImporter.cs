/*
 * Reads the groups below an SVG's root as sprites and draws them. Import first runs Read on the
 * groups one by one, which checks the attributes and gives a SpriteShape, then rasterises them in
 * parallel, and last adds the sprites in the order of the document. Numbers is the common way to
 * read numeric attributes, here and in Miniature: a missing attribute gives null, a malformed one
 * an exception.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Makes a sprite of every group right below the root of an SVG, named by its id. content/README.md tells which attributes it reads.</summary>
public sealed class SvgImporter : IImporter
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>Crisp in a window of 1920x1080, where a canvas unit covers 1.44 pixels.</summary>
    const float DefaultDensity = 1.5f;

    public bool Takes(string path) => path.EndsWith(".svg", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var root = source.ReadXml();
        // An SVG with an id has the parts of one thing. They are drawn together, so they may share a larger page.
        if (root.Attribute("id") is not null) source.PageSide = 512;
        // Comes after the check for an id, so that an explicit data-page wins over 512.
        if (Numbers(root, "data-page", 1) is [var side]) source.PageSide = (int)side;
        // Every group is drawn as an SVG of its own, so all definitions go along with each.
        var defs = string.Concat(root.Elements(Svg + "defs"));
        var sprites = new List<(SpriteShape Shape, XElement Group)>();
        foreach (var group in root.Elements(Svg + "g"))
            source.Try(0, () => sprites.Add((Read(group, root), group)));

        var pictures = new Rasteriser.Result[sprites.Count];
        Parallel.For(0, sprites.Count, i =>
        {
            var (shape, group) = sprites[i];
            // The group's own density wins, then the root's, then the default.
            var density = (Numbers(group, "data-density", 1) ?? Numbers(root, "data-density", 1))?[0] ?? DefaultDensity;
            // Only sprites without a slice are trimmed. A sliced one keeps the pixels of its whole
            // box, margins included.
            pictures[i] = Rasteriser.Draw(defs, group, shape.Box, density, trim: shape.Slice == default);
        });
        foreach (var ((shape, _), picture) in sprites.Zip(pictures))
            source.AddSprite(shape, picture);
    }

    static SpriteShape Read(XElement group, XElement root)
    {
        var name = group.Attribute("id")?.Value ?? throw new ContentException("a group below the root needs an id, its sprite's name", group);
        // A group without a data-box takes the root's. One with a malformed data-box fails in
        // Numbers instead of falling back.
        var box = Numbers(group, "data-box", 4) ?? Numbers(root, "data-box", 4) ?? throw new ContentException($"{name} has no data-box", group);
        if (box[2] <= 0 || box[3] <= 0) throw new ContentException($"{name}: its data-box is empty", group);
        var slice = ReadEdges(group, "data-slice");
        if (slice.Width > box[2] || slice.Height > box[3]) throw new ContentException($"{name}: its data-slice is larger than its data-box", group);
        // With the root id tower, the group roof becomes tower/roof.
        var fullName = root.Attribute("id") is { } prefix ? $"{prefix.Value}/{name}" : name;
        // Places are measured from the middle of the viewBox. For "0 0 200 100" that is (100, 50),
        // so a group at translate(120 40) gets the place (20, -10). Without a viewBox they count
        // from the origin.
        var center = Numbers(root, "viewBox", 4) is [var x, var y, var width, var height] ? new Vector2(x + width / 2, y + height / 2) : default;
        return new SpriteShape(fullName, ((IXmlLineInfo)group).LineNumber, new Area(box[0], box[1], box[2], box[3]))
        {
            Slice = slice,
            Pad = ReadEdges(group, "data-pad"),
            Place = ReadPlace(group, name) - center,
        };
    }

    /// <summary>
    /// Rasteriser ignores the group's transform, so the offset survives only in Place. No transform
    /// means (0, 0). A single number as in translate(12) is refused, and so is a second function
    /// after the first, because its letters and brackets don't parse as numbers.
    /// </summary>
    static Vector2 ReadPlace(XElement group, string name)
    {
        if (group.Attribute("transform") is not { } transform) return default;
        var text = transform.Value.Trim();
        return text.StartsWith("translate(", StringComparison.Ordinal) && text.EndsWith(')') && ParseNumbers(text[10..^1]) is [var x, var y] ? new Vector2(x, y)
            : throw new ContentException($"{name}: the transform of a sprite's group must be one translate(x y)", group);
    }

    static Edges ReadEdges(XElement group, string attribute) =>
        Numbers(group, attribute, 4) is [var left, var top, var right, var bottom] ? new Edges(left, top, right, bottom) : default;

    public static float[]? Numbers(XElement element, string attribute, int count) =>
        element.Attribute(attribute) is not { } text ? null
        : ParseNumbers(text.Value) is { } numbers && numbers.Length == count ? numbers
        : throw new ContentException($"{attribute}=\"{text.Value}\" must have {count} number(s)", element);

    /// <summary>Numbers separated by spaces or commas; null if there is anything else.</summary>
    static float[]? ParseNumbers(string text)
    {
        // Empty entries are dropped, so "1, 2" gives two numbers and an empty text none, which
        // then fails the callers' checks of the count.
        var words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            // TryParse accepts NaN and turns a number too large for a float into infinity;
            // IsFinite refuses both.
            if (!float.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i]) || !float.IsFinite(numbers[i])) return null;
        }
        return numbers;
    }
}
