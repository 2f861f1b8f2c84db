/*
 * Checks two effects on the corners of a text's quads: TextJump, which lifts letters in turn, and
 * TextColorExt, which runs colours through them. The constructor swaps the font source for Boxes,
 * so positions and counts are known in advance, and Dispose puts MeasuringGlyphs back for later
 * tests.
 */
using System.Text;

namespace Keepfall.Game.Tests;

/// <summary>Letters are boxes of 20 x 20.</summary>
public sealed class TextEffectTests : WorldTest
{
    readonly Text text;

    public TextEffectTests()
    {
        Fonts.Source = new Boxes();
        text = new SceneObject("text", new UiRect()).Add(new Text { Text = "一 二三", Size = 20, Color = Color.Black });
    }

    public override void Dispose()
    {
        Fonts.Source = new MeasuringGlyphs();
        base.Dispose();
    }

    /// <summary>
    /// One height per quad, taken from its first corner. The space has an empty glyph and no quad,
    /// so the text gives three heights.
    /// </summary>
    float[] Heights => [.. text.Quads.Vertices.ToArray().Chunk(4).Select(letter => letter[0].Position.Y)];

    [Fact]
    public void Letters_jump_one_after_the_other()
    {
        var rest = Heights;
        var jump = text.Object.Add(new TextJump { roundGap = 1 });
        // A jump peaks at 4 after .4 s, and .2 s before or after that it stands at 3; the third
        // call is such a case, 1.1 - .5 = .6. At .9 the jump is over, which is told by -1 and not
        // by 0.
        Assert.Equal((4f, 3f, 3f, -1f), (jump.GetHeight(.4f, 0), jump.GetHeight(.2f, 0), jump.GetHeight(1.1f, .5f), jump.GetHeight(.9f, 0)));
        jump.Play();
        World.RunFrame(.2);
        Assert.Equal([3, 0, 0], Heights.Zip(rest, (now, before) => MathF.Round(now - before, 3)));
        World.RunFrame(1);
        Assert.Equal([0, 3, 0], Heights.Zip(rest, (now, before) => MathF.Round(now - before, 3)));
        // At 2.4 s the letters are all down. The next second passes the gap between rounds, and .4
        // s later the first letter is at its peak again.
        World.RunFrame(1.2);
        Assert.Equal(rest, Heights);
        World.RunFrame(1);
        World.RunFrame(.4);
        Assert.Equal(4, Heights[0] - rest[0], .001f);
        jump.Stop();
        Assert.Equal(rest, Heights);
    }

    [Fact]
    public void Colours_run_through_the_text_or_along_the_middle_of_its_letters()
    {
        text.Outline = Color.Black;
        var color = text.Object.Add(new TextColorExt { isMid = false, mDirection = TextColorExt.Direction.Horizontal });
        // The outline's quads come first, so the last 12 corners are the three letters; the lowest
        // byte of a colour is its red.
        var reds = text.Quads.Vertices[^12..].ToArray().Select(corner => corner.Color & 255).ToArray();
        Assert.Equal((0u, 255u), (reds[0], reds[^1]));
        // Sorting inside each letter gives the same row as sorting them all, so no letter has less
        // red than the one before it.
        Assert.Equal(reds.Order(), reds.Chunk(4).SelectMany(letter => letter.Order()));

        color.Enabled = false;
        color.isMid = true;
        color.Enabled = true;
        // The outline has no halves.
        Assert.Equal(3 + 6, text.Quads.Vertices.Length / 4);
        // These are the two halves of the last letter. Corner 0 of the upper and corner 1 of the
        // lower half share a place on the seam and are white, while the outer edges are black, so
        // the colour runs out from the middle.
        var upper = text.Quads.Vertices[^8..^4];
        var lower = text.Quads.Vertices[^4..];
        Assert.Equal((uint.MaxValue, uint.MaxValue, 0xFF000000, 0xFF000000), (upper[0].Color, lower[1].Color, upper[1].Color, lower[0].Color));
        Assert.Equal(upper[0].Position, lower[1].Position);
    }

    sealed class Boxes : MeasuringGlyphs
    {
        public override Glyph Get(string font, float size, float outline, Rune character) =>
            character.Value == ' ' ? default : new(Texture.White, new(0, 0, 1, 1), new(0, 0, size, size));
    }
}
