using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Shows a sprite stretched, nine-sliced or tiled, and optionally partly filled for bars and cooldowns. Without a sprite it is a plain rectangle in
/// its colour.
/// </summary>
public class Image : UiVisual, IPreferredSize, ISpriteHolder
{
    Sprite? sprite;
    bool tiled;
    FillFrom fillFrom;
    float fillAmount = 1;

    public Sprite? Sprite
    {
        get => sprite;
        set => SetDrawn(ref sprite, value);
    }

    /// <summary>Repeats the sprite in its own size instead of stretching it.</summary>
    public bool Tiled
    {
        get => tiled;
        set => SetDrawn(ref tiled, value);
    }

    /// <summary>Scrolls the picture within the rectangle, in picture sizes; it wraps around. A scrolled image is neither sliced nor filled partly.</summary>
    public Vector2 Offset
    {
        get;
        set => SetDrawn(ref field, value);
    }

    public FillFrom FillFrom
    {
        get => fillFrom;
        set => SetDrawn(ref fillFrom, value);
    }

    /// <summary>The part of the image that is shown, from 0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => SetDrawn(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>Alpha threshold for hit tests; 0 makes the whole rectangle touchable.</summary>
    public float TouchAlpha { get; set; }

    public override bool Touches(Vector2 point)
    {
        if (TouchAlpha <= 0) return true;
        var vertices = Quads.Vertices;
        for (var i = 0; i < vertices.Length; i += 4)
        {
            var (low, high) = (vertices[i], vertices[i + 2]);
            if (!Area.FromCorners(low.Position, high.Position).Contains(point)) continue;
            var part = (point - low.Position) / (high.Position - low.Position);
            return Quads.Runs[0].Texture.AlphaAt(low.Uv + (high.Uv - low.Uv) * part) >= TouchAlpha;
        }
        return false;
    }

    public Vector2 PreferredSize => sprite?.Size ?? Vector2.Zero;

    /// <summary>Makes the rectangle as large as the sprite.</summary>
    public void TakeSpriteSize()
    {
        if (sprite is not null) Rect.SetSize(sprite.Size);
    }

    protected override void Build(QuadBuffer quads, Area area)
    {
        if (fillAmount == 0) return;
        var pen = new SpritePen(quads, Color.Premultiplied(), area, fillFrom, fillAmount);
        if (sprite is null) pen.Solid();
        else if (Offset != Vector2.Zero) Tiling.Add(quads, sprite, area, tiled ? area.Size / sprite.Size : Vector2.One, Offset, Color.Premultiplied());
        else if (tiled) pen.Tiles(sprite);
        else pen.Stretch(sprite);
    }
}
