/*
 * Builds a coloured icon by stacking one silhouette from IconSet three times: widened by a dark
 * stroke, filled with the base colour, and filled with the light colour inside a clip path. Draw
 * returns only the group, so whoever rasterises it must pass Defs along, or the clip path is
 * missing.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Keepfall.ContentBuilder;

/// <summary>Makes an icon from a silhouette: a dark outline, a base colour and a lighter upper part.</summary>
static class Sticker
{
    const float Margin = 6, Outline = 4.6f;
    const string Ink = "#1b1e46";

    public const string Defs = "<defs><clipPath id=\"light\"><path d=\"M-20 -20H532V170C400 330 150 180 -20 350Z\"/></clipPath></defs>";

    static readonly Dictionary<string, (string Light, string Base)> Colors = new()
    {
        ["gold"] = ("#ffe885", "#ffb52e"),
        ["coral"] = ("#ff9a84", "#f0503f"),
        ["blue"] = ("#8edcff", "#389df0"),
        ["green"] = ("#c3f07a", "#5dbd38"),
        ["violet"] = ("#d2b2ff", "#935ff0"),
        ["mint"] = ("#a8fbe6", "#35cbaa"),
        ["white"] = ("#ffffff", "#dfe6f7"),
        ["pink"] = ("#ffc0dc", "#f2699f"),
        ["grey"] = ("#cdd4e2", "#99a3b9"),
        ["brown"] = ("#e9b57c", "#b9743c"),
    };

    public static XElement Draw(DataNode icon, DataNode color, float size)
    {
        var shape = IconSet.Find(icon.Text) ?? throw new ContentException($"the set has no icon \"{icon.Text}\"", icon.Line);
        var (light, middle) = Colors.TryGetValue(color.Text, out var found) ? found
            : throw new ContentException($"there is no colour \"{color.Text}\"; known are {string.Join(", ", Colors.Keys)}", color.Line);
        // For size 96 the scale is 84 / 512, about 0.164. The stroke width is divided by it to
        // undo the scaling: 9.2 / 0.164 is about 56, half of which lies outside the shape, which
        // gives 4.6 units, within the margin of 6.
        var scale = (size - 2 * Margin) / 512;
        // The transform sits on an inner group because Rasteriser drops that of the outermost.
        return XElement.Parse(string.Create(CultureInfo.InvariantCulture, $"""
            <g><g transform="translate({Margin} {Margin}) scale({scale})">
              <g color="{Ink}" stroke="{Ink}" stroke-width="{2 * Outline / scale}" stroke-linejoin="round">{shape}</g>
              <g color="{middle}">{shape}</g>
              <g color="{light}" clip-path="url(#light)">{shape}</g>
            </g></g>
            """));
    }
}
