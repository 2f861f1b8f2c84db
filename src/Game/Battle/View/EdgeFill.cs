namespace Keepfall.Game;

/// <summary>Continues the sprite on its object up or down with its outermost row of pixels, so that scenery also fills tall windows.</summary>
public sealed class EdgeFill : Visual
{
    /// <summary>The very last row may be half empty, so the fill begins before it.</summary>
    const float RowsInside = 2.5f;

    /// <summary>In the sprite's units: positive above it, negative below.</summary>
    public float Length { get; set; }

    /// <summary>For sprites that let others show through: where the fill lay over such a one, it would be a dark line.</summary>
    public bool Sheer { get; set; }

    protected override void OnWake() => Order = Get<SpriteVisual>()!.Order;

    protected override void Build(QuadBuffer quads)
    {
        if (Get<SpriteVisual>()!.Sprite is not { Drawn: var drawn } sprite) return;
        var overlap = Sheer ? 0 : RowsInside * drawn.Height / sprite.Height;
        var place = drawn with { Y = Length > 0 ? drawn.Max.Y - overlap : drawn.Y + Length, Height = MathF.Abs(Length) + overlap };
        var row = sprite.Y + (Length > 0 ? RowsInside : sprite.Height - RowsInside);
        quads.Add(sprite.Texture, place, sprite.Uv with { Y = row / sprite.Texture.Height, Height = 0 }, Color.Premultiplied());
    }
}
