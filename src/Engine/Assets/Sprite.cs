using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A picture cut from a texture. Places count in canvas units from the sprite's origin, x to the right, y up.</summary>
public sealed class Sprite : IAsset
{
    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>Where the picture lies on its texture, in pixels from the upper left corner.</summary>
    public required int X { get; init; }
    public required int Y { get; init; }
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>The sprite's full extent: what a control that shows it is large.</summary>
    public required Area Box { get; init; }

    /// <summary>The part of the box that the pixels cover; the rest is empty.</summary>
    public required Area Drawn { get; init; }

    /// <summary>Margins of the box that never stretch. A sprite without them scales as a whole.</summary>
    public Edges Slice { get; init; }

    /// <summary>From the box to the area for contents.</summary>
    public Edges Pad { get; init; }

    /// <summary>Where its drawing has the origin, from the drawing's middle. A scene's layers, each at its place, make the picture.</summary>
    public Vector2 Place { get; init; }

    /// <summary>Where the picture lies on its texture, in fractions.</summary>
    public Area Uv => new((float)X / Texture.Width, (float)Y / Texture.Height, (float)Width / Texture.Width, (float)Height / Texture.Height);

    public Vector2 Size => Box.Size;
    public bool Sliced => Slice != default;

    internal static Sprite Read(AssetReader reader) => new()
    {
        Name = reader.Name,
        Texture = reader.ReadPage(),
        X = reader.ReadUInt16(),
        Y = reader.ReadUInt16(),
        Width = reader.ReadUInt16(),
        Height = reader.ReadUInt16(),
        Box = reader.ReadArea(),
        Drawn = reader.ReadArea(),
        Slice = reader.ReadEdges(),
        Pad = reader.ReadEdges(),
        Place = reader.ReadVector2(),
    };
}
