namespace Keepfall.Engine;

/// <summary>Repeats a sprite in its own size across the rectangle, as many whole ones as there is room for: battlements, stars.</summary>
public sealed class SpriteRow : UiVisual, ISpriteHolder
{
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>The least room between two. What is left over is shared out among the gaps.</summary>
    public float Gap
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    protected override void Build(QuadBuffer quads, Area area)
    {
        if (Sprite is not { } sprite) return;
        var (width, height) = (sprite.Size.X, sprite.Size.Y);
        var count = (int)((area.Width + Gap) / (width + Gap));
        var step = count > 1 ? (area.Width - width) / (count - 1) : 0;
        for (var i = 0; i < count; i++)
            new SpritePen(quads, Color.Premultiplied(), new(area.X + i * step, area.Y, width, height)).Stretch(sprite);
    }
}
