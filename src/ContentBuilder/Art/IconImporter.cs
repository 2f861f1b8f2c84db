using System.Globalization;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>A list of sticker icons: name -> silhouette and colour. A sticker is an ink outline, a base colour and a light over its upper part.</summary>
public sealed class IconImporter : IImporter
{
    const float Size = 96, Margin = 6, Outline = 4.6f;
    const string Ink = "#1b1e46";
    const string Defs = "<defs><clipPath id=\"light\"><path d=\"M-20 -20H532V170C400 330 150 180 -20 350Z\"/></clipPath></defs>";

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

    public bool Takes(string path) => path.EndsWith("/stickers.json", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var icons = source.ReadJson().Members.ToArray();
        var pictures = new Rasteriser.Result?[icons.Length];
        Parallel.For(0, icons.Length, i => source.Try(icons[i].Value.Line, () => pictures[i] = Draw(icons[i].Value)));
        foreach (var ((name, node), result) in icons.Zip(pictures))
        {
            if (result is { } picture) source.AddSprite(new SpriteShape(name, node.Line, new Area(0, 0, Size, Size)), picture);
        }
    }

    static Rasteriser.Result Draw(DataNode node)
    {
        node.Allow("icon", "color");
        var shape = IconSet.Find(node["icon"].Text) ?? throw new ContentException($"the set has no icon \"{node["icon"].Text}\"", node["icon"].Line);
        var color = Colors.TryGetValue(node["color"].Text, out var found) ? found
            : throw new ContentException($"there is no colour \"{node["color"].Text}\"; known are {string.Join(", ", Colors.Keys)}", node["color"].Line);
        var scale = (Size - 2 * Margin) / 512;
        var group = XElement.Parse(string.Create(CultureInfo.InvariantCulture, $"""
            <g><g transform="translate({Margin} {Margin}) scale({scale})">
              <g color="{Ink}" stroke="{Ink}" stroke-width="{2 * Outline / scale}" stroke-linejoin="round">{shape}</g>
              <g color="{color.Base}">{shape}</g>
              <g color="{color.Light}" clip-path="url(#light)">{shape}</g>
            </g></g>
            """));
        return Rasteriser.Draw(Defs, group, new Area(0, 0, Size, Size), 1.5f, trim: true);
    }
}
