using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Triangles that code lays out in the object's own space, such as an aim fan. Refilling it allocates nothing once its lists have grown.</summary>
public sealed class Mesh : Visual, ISpriteHolder
{
    readonly List<(Vector2 Position, Vector2 Uv, Color Color)> corners = [];
    readonly List<int> indices = [];

    /// <summary>Without one, the triangles have their plain colours.</summary>
    public Sprite? Sprite
    {
        get;
        set => SetDrawn(ref field, value);
    }

    public void Clear()
    {
        corners.Clear();
        indices.Clear();
        Redraw();
    }

    /// <param name="uv">The point of the sprite, from (0, 0) at its lower left to (1, 1).</param>
    /// <returns>The index for <see cref="AddTriangle"/>.</returns>
    public int AddCorner(Vector2 position, Vector2 uv = default, Color? color = null)
    {
        corners.Add((position, uv, color ?? Color.White));
        return corners.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        indices.AddRange(a, b, c);
        Redraw();
    }

    protected override void Build(QuadBuffer quads)
    {
        var part = Sprite?.Uv ?? new(.5f, .5f, 0, 0);
        for (var i = 0; i < indices.Count; i += 3)
        {
            var quad = quads.Add(Sprite?.Texture ?? Texture.White);
            for (var k = 0; k < 3; k++)
            {
                var (position, uv, color) = corners[indices[i + k]];
                quad[k] = new(position, part.Min + part.Size * new Vector2(uv.X, 1 - uv.Y), (color * Color).Premultiplied());
            }
            // A triangle is a quad with a doubled corner, so that it shares a batch with sprites.
            quad[3] = quad[2];
        }
    }
}
