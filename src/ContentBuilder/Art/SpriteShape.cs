using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>A sprite without its pixels, in the drawing's space, where y points down. <see cref="Sprite"/> explains the members.</summary>
public sealed record SpriteShape(string Name, int Line, Area Box)
{
    public Edges Slice { get; init; }
    public Edges Pad { get; init; }
    public Vector2 Place { get; init; }

    /// <summary>Writes what <see cref="Sprite"/> reads after the position on the page.</summary>
    public void Write(AssetWriter writer, Area drawn)
    {
        static Area Flip(Area area) => area with { Y = -area.Y - area.Height };
        writer.Write(Flip(Box));
        writer.Write(Flip(drawn));
        writer.Write(Slice);
        writer.Write(Pad);
        writer.Write(new Vector2(Place.X, -Place.Y));
    }
}
