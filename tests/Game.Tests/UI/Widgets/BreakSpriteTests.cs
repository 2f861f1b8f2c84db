/*
 * Breaks a sprite into a grid of pieces and checks where they begin, that they fall, and that both
 * the sprite and the pieces go away in the end. Break leaves a separate SpritePieces object at the
 * wall's position, so the pieces outlive the wall and are looked up in the World.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class BreakSpriteTests : WorldTest
{
    [Fact]
    public void Pieces_begin_where_they_were_in_the_sprite_and_fall()
    {
        var texture = new PixelTexture("wall", 4, 4, new byte[64]);
        var sprite = new Sprite { Name = "wall", Texture = texture, X = 0, Y = 0, Width = 4, Height = 2, Box = new(0, 0, 20, 10), Drawn = new(-10, 0, 20, 10) };
        var wall = new SceneObject("wall").Add(new SpriteVisual { Sprite = sprite });
        wall.Transform.Position = new(3, 4, 0);
        wall.Object.Add(new BreakSprite { columns = 5, rows = 2 }).Break();
        var pieces = World.Find<SpritePieces>()!;
        // 5 × 2 pieces with 4 corners each.
        Assert.Equal((40, new Vector3(3, 4, 0)), (pieces.Quads.Vertices.Length, pieces.Transform.Position));

        // The last one was in the upper right corner.
        var last = pieces.Quads.Vertices[^4..].ToArray();
        // A piece is 20 / 5 = 4 wide and 10 / 2 = 5 high, and Drawn starts at x = -10, so the last
        // one spans 6 to 10 and 5 to 10.
        Assert.Equal((new Vector2(6, 5), new Vector2(10, 10)), (Round(last[0].Position), Round(last[2].Position)));
        // The sprite covers the half of the texture from V 0 to .5, and V grows downwards: the
        // lower corner of the top row is at .25 and the upper one at 0.
        Assert.Equal((new Vector2(.8f, .25f), new Vector2(1, 0)), (Round(last[0].Uv), Round(last[2].Uv)));

        // The pieces last about five seconds: still there at 4.9, gone at 5.1.
        World.RunFor(4.9);
        Assert.False(wall.IsLive());
        Assert.All(pieces.Quads.Vertices.ToArray(), corner => Assert.True(corner.Position.Y < -1000));
        World.RunFor(.2);
        Assert.False(pieces.IsLive());

        static Vector2 Round(Vector2 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3));
    }
}
