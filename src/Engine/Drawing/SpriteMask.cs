using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Masks by where a sprite is at least half opaque. On a canvas the sprite is stretched over the rectangle; elsewhere it lies as a
/// <see cref="SpriteVisual"/> would show it. The edge is hard, and each masked quad is cut into strips: use it for a few pictures, not for a list.
/// </summary>
public sealed class SpriteMask : Mask, ISpriteHolder
{
    public Sprite? Sprite { get; set; }

    /// <summary>Shows what is outside the shape instead.</summary>
    public bool Inverted { get; set; }

    internal override void AddPieces(List<Vector2> corners)
    {
        if (Sprite is not { } sprite) return;
        var place = Transform is UiRect rect ? rect.Area : sprite.Box;
        var scale = place.Size / sprite.Box.Size;
        var shape = SpriteOutline.Of(sprite);
        foreach (var corner in Inverted ? shape.Outside : shape.Inside) corners.Add(place.Min + (corner - sprite.Box.Min) * scale);
    }
}
