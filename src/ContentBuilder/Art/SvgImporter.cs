using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Makes a sprite of every group right below the root of an SVG, named by its id. One unit of the drawing is one canvas unit.
/// A group has data-box="x y width height", the cut from its own origin (or takes the root's), and may have data-slice and
/// data-pad (left top right bottom). Group or root say data-density, pixels a unit; the root's id goes before the names, as in knight/hand.
/// </summary>
public sealed partial class SvgImporter : IImporter
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>Crisp in a window of 1920x1080, where a canvas unit covers 1.44 pixels.</summary>
    const float DefaultDensity = 1.5f;

    public bool Takes(string path) => path.EndsWith(".svg", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var root = source.ReadXml();
        var prefix = root.Attribute("id") is { } id ? id.Value + "/" : "";
        var defs = string.Concat(root.Elements(Svg + "defs"));
        var sprites = new List<(XElement Group, float Density, Area Box, Edges Slice, Edges Pad)>();
        foreach (var group in root.Elements(Svg + "g"))
            source.Try(Line(group), () => sprites.Add(Read(group, root)));

        var pictures = new Rasteriser.Result[sprites.Count];
        Parallel.For(0, sprites.Count, i => pictures[i] = Rasteriser.Draw(defs, sprites[i].Group, sprites[i].Box, sprites[i].Density, trim: sprites[i].Slice == default));
        foreach (var ((group, _, box, slice, pad), picture) in sprites.Zip(pictures))
            source.AddSprite(prefix + group.Attribute("id")!.Value, box, picture, Line(group), slice, pad);
    }

    static (XElement, float, Area, Edges, Edges) Read(XElement group, XElement root)
    {
        var name = group.Attribute("id")?.Value ?? throw new ContentException("a group below the root needs an id, its sprite's name", group);
        if (group.Attribute("transform") is { } transform && !Translation().IsMatch(transform.Value))
            throw new ContentException($"{name}: the transform of a sprite's group may only move it", group);
        var box = Numbers(group, "data-box", 4) ?? Numbers(root, "data-box", 4) ?? throw new ContentException($"{name} has no data-box", group);
        if (box[2] <= 0 || box[3] <= 0)
            throw new ContentException($"{name}: its data-box is empty", group);
        var slice = ReadEdges(group, "data-slice");
        if (slice.Width > box[2] || slice.Height > box[3])
            throw new ContentException($"{name}: its data-slice is larger than its data-box", group);
        var density = (Numbers(group, "data-density", 1) ?? Numbers(root, "data-density", 1))?[0] ?? DefaultDensity;
        return (group, density, new Area(box[0], box[1], box[2], box[3]), slice, ReadEdges(group, "data-pad"));
    }

    static Edges ReadEdges(XElement group, string attribute) =>
        Numbers(group, attribute, 4) is [var left, var top, var right, var bottom] ? new Edges(left, top, right, bottom) : default;

    static float[]? Numbers(XElement element, string attribute, int count)
    {
        if (element.Attribute(attribute) is not { } text)
            return null;
        var numbers = text.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(n => float.TryParse(n, CultureInfo.InvariantCulture, out var number) ? number : float.NaN).ToArray();
        return numbers.Length == count && numbers.All(float.IsFinite) ? numbers
            : throw new ContentException($"{attribute}=\"{text.Value}\" must have {count} number{(count > 1 ? "s" : "")}", element);
    }

    static int Line(System.Xml.IXmlLineInfo at) => at.LineNumber;

    [GeneratedRegex(@"^\s*translate\([^)]*\)\s*$")]
    private static partial Regex Translation();
}
