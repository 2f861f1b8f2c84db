using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Makes an icon from groups of other drawings, stacked: a castle part, the head of a hero.</summary>
static partial class Miniature
{
    const float Margin = 3;

    /// <param name="drawings">One or a list of "file.svg#group", relative to the content folder. A "*#rrggbb" at the end multiplies its colours.</param>
    /// <param name="box">The part of the drawings that fills the icon; by default the box of the first.</param>
    public static (string Defs, XElement Group) Draw(string contentDir, DataNode drawings, DataNode? box, float size)
    {
        var (defs, body) = ("", "");
        float[]? cut = box?.Numbers(4);
        foreach (var drawing in drawings.IsList ? drawings.Items : [drawings])
        {
            var (root, group) = Find(contentDir, drawing);
            cut ??= SvgImporter.Numbers(group, "data-box", 4) ?? SvgImporter.Numbers(root, "data-box", 4);
            // Drawings use the same short ids for different things, so each drawing's ids get a prefix.
            var prefix = $"{defs.Length}-";
            string WithPrefix(object svg) => Ids().Replace(svg.ToString()!, match => match.Value + prefix);
            defs += Tinted(WithPrefix(string.Concat(root.Elements(SvgImporter.Svg + "defs"))), drawing);
            body += Tinted(WithPrefix(new XElement(group.Name, group.Nodes(), group.Attribute("stroke-linejoin"))), drawing);
        }
        if (cut is not [var x, var y, var width, var height])
            throw new ContentException("the drawing has no data-box, so a \"box\" is needed here", drawings.Line);
        var scale = (size - 2 * Margin) / Math.Max(width, height);
        return (defs, XElement.Parse(string.Create(CultureInfo.InvariantCulture,
            $"<g><g transform=\"translate({size / 2} {size / 2}) scale({scale}) translate({-x - width / 2} {-y - height / 2})\">{body}</g></g>")));
    }

    /// <summary>The files that a list of icons takes drawings from.</summary>
    public static IEnumerable<string> FindFiles(string list) => Names().Matches(list).Select(match => match.Value).Distinct();

    static (XElement Root, XElement Group) Find(string contentDir, DataNode drawing)
    {
        if (drawing.Text.Split('*')[0].Split('#') is not [var file, var name])
            throw new ContentException($"\"{drawing.Text}\" is no file.svg#group", drawing.Line);
        var path = Path.Combine(contentDir, file);
        if (!File.Exists(path)) throw new ContentException($"there is no drawing {file}", drawing.Line);
        var root = XElement.Load(path);
        var group = root.Elements(SvgImporter.Svg + "g").FirstOrDefault(g => g.Attribute("id")?.Value == name);
        return group == null ? throw new ContentException($"{file} has no group {name}", drawing.Line) : (root, group);
    }

    static string Tinted(string svg, DataNode drawing)
    {
        if (drawing.Text.Split('*') is not [_, var text]) return svg;
        if (!Color.TryParse(text, out var tint)) throw new ContentException($"\"{text}\" is no colour like #rrggbb", drawing.Line);
        return Colors().Replace(svg, match =>
        {
            var color = Color.Parse(match.Value) * tint;
            return $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";
        });
    }

    [GeneratedRegex("""(?<=(?:fill|stroke|stop-color)=")#(?:[0-9a-fA-F]{3}){1,2}(?=")""")]
    private static partial Regex Colors();

    [GeneratedRegex("""\bid="|url\(#|href="#""")]
    private static partial Regex Ids();

    [GeneratedRegex("""(?<=")[^"#]+\.svg(?=#)""")]
    private static partial Regex Names();
}
