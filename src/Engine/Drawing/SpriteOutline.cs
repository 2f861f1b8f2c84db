using System.Numerics;
using System.Runtime.CompilerServices;

namespace Keepfall.Engine;

/// <summary>The opaque part of a sprite and the rest of the plane, each as horizontal strips: four corners a strip, clockwise, in the sprite's units.</summary>
sealed class SpriteOutline
{
    const int Rows = 32;

    /// <summary>How far the outside reaches, in sprite sizes.</summary>
    const float Reach = 100;

    static readonly ConditionalWeakTable<Sprite, SpriteOutline> Traced = [];

    SpriteOutline(Sprite sprite)
    {
        var drawn = sprite.Drawn;
        var (low, high) = (drawn.Min - drawn.Size * Reach, drawn.Max + drawn.Size * Reach);
        AddStrip(Outside, low.Y, drawn.Y, (low.X, low.X), (high.X, high.X));
        AddStrip(Outside, drawn.Max.Y, high.Y, (low.X, low.X), (high.X, high.X));
        for (var row = 0; row < Rows; row++)
        {
            var (lower, upper) = (Crossings(sprite, (float)row / Rows), Crossings(sprite, (row + 1f) / Rows));
            // Where the outline begins, ends or forks within the strip, its edges are upright.
            if (lower.Count != upper.Count) lower = upper = Crossings(sprite, (row + .5f) / Rows);
            var (bottom, top) = (drawn.Y + drawn.Height * row / Rows, drawn.Y + drawn.Height * (row + 1) / Rows);
            var left = (low.X, low.X);
            for (var i = 0; i <= lower.Count; i++)
            {
                var right = i < lower.Count ? (lower[i], upper[i]) : (high.X, high.X);
                AddStrip(i % 2 == 0 ? Outside : Inside, bottom, top, left, right);
                left = right;
            }
        }
    }

    public List<Vector2> Inside { get; } = [];

    public List<Vector2> Outside { get; } = [];

    public static SpriteOutline Of(Sprite sprite) => Traced.GetValue(sprite, static sprite => new(sprite));

    static void AddStrip(List<Vector2> to, float bottom, float top, (float Bottom, float Top) left, (float Bottom, float Top) right) =>
        to.AddRange(new(left.Bottom, bottom), new(left.Top, top), new(right.Top, top), new(right.Bottom, bottom));

    /// <summary>The x at which a line at a height from 0 to 1 enters and leaves the shape, in turn.</summary>
    static List<float> Crossings(Sprite sprite, float height)
    {
        List<float> found = [];
        var y = sprite.Y + Math.Clamp((1 - height) * sprite.Height, .5f, sprite.Height - .5f);
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        for (var x = 0; x <= sprite.Width; x++)
        {
            var opaque = x < sprite.Width && sprite.Texture.AlphaAt(new Vector2(sprite.X + x + .5f, y) / size) >= .5f;
            if (opaque != (found.Count % 2 == 1)) found.Add(sprite.Drawn.X + sprite.Drawn.Width * x / sprite.Width);
        }
        return found;
    }
}
