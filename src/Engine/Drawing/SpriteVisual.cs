using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Shows a sprite in the scene, its own origin on the object's; one of its units is one of the object's.</summary>
public sealed class SpriteVisual : Visual, ISpriteHolder
{
    public Sprite? Sprite
    {
        get;
        set => SetDrawn(ref field, value);
    }

    /// <summary>How often the sprite repeats within its box, across and up: 3,1 for three links of a chain, 1,0.25 for one frame of four.</summary>
    public Vector2 Repeats
    {
        get;
        set => SetDrawn(ref field, value);
    } = Vector2.One;

    /// <summary>Scrolls the sprite within its box, in multiples of its size; it wraps around.</summary>
    public Vector2 Offset
    {
        get;
        set => SetDrawn(ref field, value);
    }

    protected override void Build(QuadBuffer quads)
    {
        if (Sprite is not { } sprite) return;
        if (Repeats == Vector2.One && Offset == Vector2.Zero) quads.Add(sprite.Texture, sprite.Drawn, sprite.Uv, Color.Premultiplied());
        else Tiling.Add(quads, sprite, sprite.Box, Repeats, Offset, Color.Premultiplied());
    }
}
