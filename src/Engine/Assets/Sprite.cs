using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A region of a texture. Positions are in canvas units from the sprite's origin, x right, y up.</summary>
public sealed class Sprite : IAsset
{
    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>Where the picture lies on its texture, in pixels from the upper left corner.</summary>
    public required int X { get; init; }
    public required int Y { get; init; }
    public required int Width { get; init; }
    public required int Height { get; init; }

    /// <summary>The sprite's full extent, including transparent margins; the natural size of a control that shows it.</summary>
    public required Area Box { get; init; }

    /// <summary>The part of the box that the pixels cover; the rest is empty.</summary>
    public required Area Drawn { get; init; }

    /// <summary>Nine-slice borders, which never stretch. A sprite without them scales as a whole.</summary>
    public Edges Slice { get; init; }

    /// <summary>Padding between the box and its content area.</summary>
    public Edges Pad { get; init; }

    /// <summary>The origin's offset from the centre of the source drawing. Layers placed at their offsets reassemble the drawing.</summary>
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
