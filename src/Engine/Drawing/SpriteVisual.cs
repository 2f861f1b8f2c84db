namespace Keepfall.Engine;

/// <summary>Shows a sprite in the scene, its own origin on the object's; one of its units is one of the object's.</summary>
public sealed class SpriteVisual : Visual, ISpriteHolder
{
    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
        }
    }

    protected override void Build(QuadBuffer quads)
    {
        if (Sprite is { } sprite) quads.Add(sprite.Texture, sprite.Drawn, sprite.Uv, Color.Premultiplied());
    }
}
