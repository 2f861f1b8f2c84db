using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>All of a sprite but its pixels, in the drawing's space: y down. See <see cref="Sprite"/> for the meaning.</summary>
public sealed record SpriteShape(string Name, int Line, Area Box)
{
    public Edges Slice { get; init; }
    public Edges Pad { get; init; }
    public Vector2 Place { get; init; }

    /// <summary>Writes what <see cref="Sprite"/> reads after the place on the page.</summary>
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
