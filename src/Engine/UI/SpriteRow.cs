namespace Keepfall.Engine;

/// <summary>Repeats a sprite in its own size across the rectangle, as many whole ones as there is room for: battlements, stars.</summary>
public sealed class SpriteRow : UiVisual, ISpriteHolder
{
    public Sprite? Sprite
    {
        get;
        set => SetDrawn(ref field, value);
    }

    /// <summary>Minimum gap. Spare room widens all gaps equally.</summary>
    public float Gap
    {
        get;
        set => SetDrawn(ref field, value);
    }

    /// <summary>One above the other instead of side by side.</summary>
    public bool Upright
    {
        get;
        set => SetDrawn(ref field, value);
    }

    protected override void Build(QuadBuffer quads, Area area)
    {
        if (Sprite is not { } sprite) return;
        var axis = Upright ? 1 : 0;
        var (room, length) = (area.Size[axis], sprite.Size[axis]);
        var count = (int)((room + Gap) / (length + Gap));
        var step = count > 1 ? (room - length) / (count - 1) : 0;
        var at = area.Min;
        for (var i = 0; i < count; i++)
        {
            new SpritePen(quads, Color.Premultiplied(), new(at.X, at.Y, sprite.Size.X, sprite.Size.Y)).Stretch(sprite);
            at[axis] += step;
        }
    }
}
