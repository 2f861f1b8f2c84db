using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A picture on an atlas page. Lengths count in canvas units, x to the right, y down, from the sprite's origin.</summary>
public sealed record Sprite
{
    public required string Name { get; init; }
    public required AtlasPage Page { get; init; }

    /// <summary>Where the picture lies on its page, in pixels.</summary>
    public required int X { get; init; }
    public required int Y { get; init; }
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>The sprite's full extent: what a control that shows it is large.</summary>
    public required Rect Box { get; init; }

    /// <summary>The part of the box that the pixels cover; the rest is empty.</summary>
    public required Rect Drawn { get; init; }

    /// <summary>Margins of the box that never stretch. A sprite without them scales as a whole.</summary>
    public Edges Slice { get; init; }

    /// <summary>From the box to the area for contents.</summary>
    public Edges Pad { get; init; }

    public Vector2 Size => Box.Size;
    public bool Sliced => Slice != default;

    internal static Sprite Read(AssetReader reader) => new()
    {
        Name = reader.Name,
        Page = reader.ReadPage(),
        X = reader.ReadUInt16(),
        Y = reader.ReadUInt16(),
        Width = reader.ReadUInt16(),
        Height = reader.ReadUInt16(),
        Box = reader.ReadRect(),
        Drawn = reader.ReadRect(),
        Slice = reader.ReadEdges(),
        Pad = reader.ReadEdges(),
    };
}
