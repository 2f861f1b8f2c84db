using System.Numerics;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Imports characters in the format that content/_skeletonasset/README.md describes. Their pictures are the sprites of parts/*.svg.</summary>
public sealed class RigImporter : IImporter
{
    public bool Takes(string path) => path.Contains("/rigs/", StringComparison.Ordinal) && path.EndsWith(".json", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var parts = Directory.GetFiles(Path.Combine(Path.GetDirectoryName(source.FullPath)!, "parts"), "*.svg")
            .ToDictionary(
                path => Path.GetFileNameWithoutExtension(path),
                path => XElement.Load(path).Elements().Select(group => group.Attribute("id")?.Value).ToHashSet());
        var rig = new RigSource(source.ReadJson().Allow("bones", "attachments", "slots", "points", "view", "skins", "animations"), parts);
        source.Add(AssetKind.Rig, source.Name, rig.Write);
    }

    /// <summary>In the files y points down and rotations are clockwise, as in drawings. In the engine both are the other way round.</summary>
    public static Vector2 Flip(float[] point) => new(point[0], -point[1]);
}
