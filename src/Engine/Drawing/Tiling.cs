using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Repeats and shifts a sprite within a rectangle. A sprite is only a part of its page, so each repeat is a quad of its own.</summary>
static class Tiling
{
    /// <param name="repeats">How often the sprite fits across and up; below 1, a part of it fills the rectangle.</param>
    /// <param name="offset">The point of the sprite at the rectangle's lower left corner, in sprite sizes.</param>
    public static void Add(QuadBuffer quads, Sprite sprite, Area place, Vector2 repeats, Vector2 offset, uint color)
    {
        if (repeats.X <= 0 || repeats.Y <= 0) return;
        var tile = place.Size / repeats;
        var scale = tile / sprite.Box.Size;
        var first = place.Min - (offset - new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y))) * tile;
        var uv = sprite.Uv;
        for (var row = 0; row <= repeats.Y + 1; row++)
        {
            for (var column = 0; column <= repeats.X + 1; column++)
            {
                var min = first + tile * new Vector2(column, row) + (sprite.Drawn.Min - sprite.Box.Min) * scale;
                var whole = Area.FromCorners(min, min + sprite.Drawn.Size * scale);
                var part = whole.Intersect(place);
                if (part.Width <= 0 || part.Height <= 0) continue;
                var uvScale = uv.Size / whole.Size;
                var uvMin = uv.Min + new Vector2(part.X - whole.X, whole.Max.Y - part.Max.Y) * uvScale;
                quads.Add(sprite.Texture, part, Area.FromCorners(uvMin, uvMin + part.Size * uvScale), color);
            }
        }
    }
}
