/*
 * Checks the geometry an Image builds and where it can be touched, by reading the vertices in
 * Quads, four to a quad, without drawing anything. Covered sums up their area and Inside asks
 * whether a point lies in one of them; together they tell how much is drawn and where. The sprite
 * has empty space around it in its box, so the tests also show which sizes count that border and
 * which don't.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class ImageTests : WorldTest
{
    sealed class Page : Texture
    {
        public override string Name => "page";
        public override int Width => 200;
        public override int Height => 100;
        /// <summary>
        /// Faint in the left 40 of 200 pixels, which is the left half of the 80 wide sprite.
        /// </summary>
        public override float AlphaAt(Vector2 uv) => uv.X < .2f ? .1f : 1;
    }

    /// <summary>80 x 60 with empty space of 10 around it on all sides of the 100 x 80 box.</summary>
    static Sprite MakeSprite(Edges slice = default) => new()
    {
        Name = "panel", Texture = new Page(), X = 0, Y = 0, Width = 80, Height = 60,
        Box = new(-10, -10, 100, 80), Drawn = new(0, 0, 80, 60), Slice = slice,
    };

    static Image Make(float width, float height, Sprite? sprite = null)
    {
        var made = new SceneObject("image", new UiRect()).Add(new Image { Sprite = sprite });
        made.Rect.SizeDelta = new(width, height);
        return made;
    }

    static float Covered(Image image)
    {
        var sum = 0f;
        var all = image.Quads.Vertices;
        for (var i = 0; i < all.Length; i += 4)
        {
            var (a, b, c, d) = (all[i].Position, all[i + 1].Position, all[i + 2].Position, all[i + 3].Position);
            // Half the cross product of the diagonals is the area, also for a quad folded into a
            // triangle. Overlapping quads would count twice.
            sum += MathF.Abs((c.X - a.X) * (d.Y - b.Y) - (d.X - b.X) * (c.Y - a.Y)) / 2;
        }
        return sum;
    }

    [Fact]
    public void Margins_keep_their_size_and_the_middle_stretches()
    {
        // Margins are measured from the box, not from the drawn part: the left one of 30 holds 10
        // of empty border and 20 of picture. So it ends at -200 + 30 = -170, and at u = 20 / 200 =
        // .1. V runs down from the top, hence (60 - 10) / 100 = .5.
        var image = Make(400, 80, MakeSprite(new(30, 20, 30, 20)));
        var corners = image.Quads.Vertices;
        Assert.Equal(9 * 4, corners.Length);
        // The lower left piece: from the empty border to the margin's end.
        Assert.Equal(new Vector2(-190, -30), corners[0].Position);
        Assert.Equal(new Vector2(-170, -20), corners[2].Position);
        Assert.Equal(new Vector2(.1f, .5f), corners[2].Uv);
        // The upper right corner of all.
        Assert.Equal(new Vector2(190, 30), corners[^2].Position);
        Assert.Equal(new Vector2(.4f, 0), corners[^2].Uv);
        Assert.Equal(380 * 60, Covered(image), 1f);

        // Two margins of 30 don't fit into 30.
        image.Rect.SizeDelta = new(30, 80);
        corners = image.Quads.Vertices;
        Assert.True(corners[0].Position.X > -15 && corners[^2].Position.X < 15, "margins larger than the rectangle shrink");
    }

    [Theory]
    [InlineData(FillFrom.Left, .25f, -40, 0)]
    [InlineData(FillFrom.Right, .25f, 40, 0)]
    [InlineData(FillFrom.Bottom, .25f, 0, -40)]
    [InlineData(FillFrom.Top, .25f, 0, 40)]
    [InlineData(FillFrom.Clockwise, .25f, 30, 30)]
    [InlineData(FillFrom.CounterClockwise, .25f, -30, 30)]
    [InlineData(FillFrom.Clockwise, .75f, -30, -30)]
    [InlineData(FillFrom.CounterClockwise, .9f, 20, 10)]
    [InlineData(FillFrom.Clockwise, .5f, 30, 0)]
    public void A_filled_part_covers_its_share_and_begins_where_it_should(FillFrom from, float amount, float x, float y)
    {
        var image = Make(100, 100);
        image.FillFrom = from;
        image.FillAmount = amount;
        // The hand sweeps a square: eighths are alike, what lies between isn't.
        var expected = amount == .9f ? 10000 * (1 - MathF.Tan(.1f * MathF.Tau) / 8) : 10000 * amount;
        Assert.Equal(expected, Covered(image), 2f);
        Assert.True(Inside(image, new(x, y)));
        image.FillAmount = 0;
        Assert.Equal(0, Covered(image));
        // Amounts beyond 1 count as 1.
        image.FillAmount = 2;
        Assert.Equal(10000, Covered(image));
    }

    static bool Inside(Image image, Vector2 point)
    {
        var all = image.Quads.Vertices;
        for (var i = 0; i < all.Length; i += 4)
        {
            var inside = true;
            for (var k = 0; k < 4; k++)
            {
                var (a, b) = (all[i + k].Position, all[i + (k + 1) % 4].Position);
                // Not above zero means on the right of this edge or on it. That holds for all four
                // only if the corners run clockwise, with Y up.
                inside &= (b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X) <= .001f;
            }
            if (inside) return true;
        }
        return false;
    }

    [Fact]
    public void Touches_can_go_through_where_the_picture_is_faint()
    {
        var image = Make(200, 80, MakeSprite(new(30, 20, 30, 20)));
        Assert.True(image.Touches(new(-95, 0)));
        // From here on the picture decides, no longer the whole rectangle. At -95 there is only
        // empty border. -60 falls in the stretched middle, at about pixel 23 of the sprite, which
        // is faint; 60 falls at about pixel 57, which isn't.
        image.TouchAlpha = .5f;
        Assert.False(image.Touches(new(-95, 0)), "outside the drawn part");
        Assert.False(image.Touches(new(-60, 0)), "where it is faint");
        Assert.True(image.Touches(new(60, 0)));
    }

    [Fact]
    public void Tiles_repeat_the_sprite_and_end_at_the_edge()
    {
        var image = Make(250, 80, MakeSprite());
        image.Tiled = true;
        // A tile is the whole box of 100 with 80 drawn in it. The third begins at 200, its picture
        // at 210, and the edge at 250 leaves 40.
        Assert.Equal((80 + 80 + 40) * 60, Covered(image), 1f);
        // Takes the size of the box, border included, so exactly one tile fits.
        image.TakeSpriteSize();
        Assert.Equal(new Vector2(100, 80), image.Rect.Size);
        Assert.Equal(80 * 60, Covered(image), 1f);
    }
}
