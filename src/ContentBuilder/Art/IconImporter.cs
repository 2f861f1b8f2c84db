/*
 * Turns an icons.json list into sprites of 96 x 96 units. Import draws the entries in parallel,
 * then walks the list in order and adds each finished picture, or a copy where the entry is plain
 * text. Draw takes the shapes from Miniature when an entry has a drawing, otherwise from Sticker,
 * and hands them to Rasteriser.
 */
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Imports a list of icons, all of one size: silhouettes in two colours, pieces of other drawings, or other pictures of the bundle.</summary>
public sealed class IconImporter : IImporter
{
    const float Size = 96, Density = 1.5f;

    public bool Takes(string path) => path.EndsWith("/icons.json", StringComparison.Ordinal);

    public IEnumerable<string> AlsoReads(SourceFile source) => Miniature.FindFiles(File.ReadAllText(source.FullPath));

    public void Import(SourceFile source)
    {
        var icons = source.ReadJson().Members.ToArray();
        var pictures = new Rasteriser.Result?[icons.Length];
        // Each task fills the slot of its own index, so the list's order survives the parallel
        // work. A slot stays null for text.
        Parallel.For(0, icons.Length, i => source.Try(icons[i].Value.Line, () => pictures[i] = icons[i].Value.IsText ? null : Draw(source, icons[i].Value)));
        foreach (var ((name, node), result) in icons.Zip(pictures))
        {
            if (result is { } picture) source.AddSprite(new SpriteShape(name, node.Line, new Area(0, 0, Size, Size)), picture);
            else if (node.IsText) source.AddCopy(name, node);
        }
    }

    static Rasteriser.Result Draw(SourceFile source, DataNode node)
    {
        node.Allow("icon", "color", "drawing", "box");
        var (defs, group) = node.Find("drawing") is { } drawing
            ? Miniature.Draw(source.ContentDir, drawing, node.Find("box"), Size)
            : (Sticker.Defs, Sticker.Draw(node["icon"], node["color"], Size));
        return Rasteriser.Draw(defs, group, new Area(0, 0, Size, Size), Density, trim: true);
    }
}
