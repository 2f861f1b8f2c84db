using System.Numerics;
using System.Text;

namespace Keepfall.Engine.Tests;

/// <summary>Without fonts a Chinese character is as wide as its size and any other half of it.</summary>
public class TextTests : WorldTest
{
    readonly Drawn drawn = new();

    sealed class Drawn : MeasuringGlyphs
    {
        public int Count;
        public List<(Rune Character, float Size, float Growth)> Glyphs = [];

        public override Glyph Get(string font, float size, float outline, Rune character)
        {
            Count++;
            Glyphs.Add((character, size, outline));
            // The box begins at the pen, so the first vertex of a glyph tells where its baseline
            // and left edge lie.
            return new(Texture.White, default, new(0, 0, size, size));
        }
    }

    public TextTests() => Fonts.Source = drawn;

    public override void Dispose()
    {
        Fonts.Source = new MeasuringGlyphs();
        base.Dispose();
    }

    static T Make<T>(string text, float width, float height, float size = 20) where T : Label, new()
    {
        // The element's pivot is its middle, so vertex positions count from there: a width of 100
        // reaches from -50 to 50.
        var made = new SceneObject("text", new UiRect()).Add(new T { Text = text, Size = size });
        made.Rect.SizeDelta = new(width, height);
        return made;
    }

    static string Lines(Label label)
    {
        var text = label.Text.EnumerateRunes().ToArray();
        List<string> lines = [];
        // Line bounds count runes and not chars, hence the array. A line includes its newline,
        // which is cut here, while spaces at its end stay visible to the test.
        foreach (var line in label.Layout.Lines) lines.Add(string.Concat(text[line.First..line.End]).TrimEnd('\n'));
        return string.Join('|', lines);
    }

    /// <summary>
    /// A width of 100 holds five Chinese characters or ten letters. A comma may not begin a line
    /// and an opening bracket may not end one, so each takes a neighbour along. Words stay whole
    /// unless they are wider than the line: twelve letters break after ten. A no-break space holds
    /// its words together until they exceed the line, as seven characters do at 60.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六", 100, "一二三四五|六")]
    [InlineData("一二三四五，六", 100, "一二三四|五，六")]
    [InlineData("一二三四《五六》", 100, "一二三四|《五六》")]
    [InlineData("the quick fox", 100, "the quick |fox")]
    [InlineData("升级Lv.12345吧", 100, "升级|Lv.12345吧")]
    [InlineData("unbelievably", 100, "unbelievab|ly")]
    [InlineData("一\n二三\n", 100, "一|二三|")]
    [InlineData("ab\u00a0cd ef\u00a0ghij", 60, "ab\u00a0cd |ef\u00a0ghi|j")]
    [InlineData("", 100, "")]
    public void Lines_break_where_readers_expect_it(string text, float width, string expected)
    {
        var label = Make<Text>(text, width, 500);
        label.Wrap = true;
        label.Overflow = Overflow.Show;
        Assert.Equal(expected, Lines(label));
    }

    [Fact]
    public void A_text_that_is_too_long_gets_smaller_or_ends_with_dots()
    {
        var label = Make<Text>("一二三四五六七八", 80, 30);
        // Eight characters want 160, so by default they shrink to about half their size to fit
        // into 80.
        Assert.InRange(label.Layout.Size.X, 76, 80.1f);
        label.Overflow = Overflow.Dots;
        drawn.Glyphs.Clear();
        // Reading Quads is what asks for the glyphs; the list was emptied first so that it holds
        // this drawing alone.
        _ = label.Quads;
        // Three characters take 60 of the 80, and a fourth would leave no room for the dots.
        Assert.Equal("一二三…", string.Concat(drawn.Glyphs.Select(g => g.Character)));

        label.Overflow = Overflow.Shrink;
        label.Wrap = true;
        // Two lines of four need 80 by 50, which fits exactly, so the scale stays 1. At a width of
        // 60 only three fit, and three lines would need 75.
        label.Rect.SizeDelta = new(80, 50);
        Assert.Equal("一二三四|五六七八", Lines(label));
        Assert.Equal(1, label.Layout.Scale);
        label.Rect.SizeDelta = new(60, 50);
        Assert.True(label.Layout.Scale < 1);
        Assert.True(label.Layout.Size.Y <= 55);
    }

    [Fact]
    public void One_line_has_the_middle_of_its_capitals_in_the_middle()
    {
        var label = Make<Text>("H", 100, 100);
        var baseline = label.Quads.Vertices[0].Position.Y;
        // Capitals are .73 of the size high, here 14.6, so the baseline lies 7.3 below the middle.
        Assert.Equal(-.73f * 20 / 2, baseline, .01f);
        Assert.Equal(-5, label.Quads.Vertices[0].Position.X, .01f);
        label.Align = Align.BottomRight;
        Assert.Equal(40, label.Quads.Vertices[0].Position.X, .01f);
        // The line of 25 rests on the bottom edge at -50, which puts its middle 12.5 higher and
        // the baseline 7.3 below that.
        Assert.Equal(-50 + 12.5f - 7.3f, label.Quads.Vertices[0].Position.Y, .01f);
    }

    [Fact]
    public void Shadow_and_outline_lie_under_all_letters()
    {
        var label = Make<Text>("领取", 200, 50, 30);
        label.Outline = Color.Black;
        label.Shadow = Color.Black.WithAlpha(.3f);
        _ = label.Quads;
        // Two letters are drawn in three passes: two grown by 3 first, then the letters
        // themselves. Drawn letter by letter, the outline of the second would cover the first.
        Assert.Equal([3.24f, 3.24f, 3.24f, 3.24f, .24f, .24f], drawn.Glyphs.Select(g => MathF.Round(g.Growth, 3)));
        Assert.Equal("领取领取领取", string.Concat(drawn.Glyphs.Select(g => g.Character)));
    }

    [Fact]
    public void Nothing_is_done_again_until_something_changes()
    {
        var label = Make<Text>("领取", 200, 50);
        label.Text = "确认";
        _ = label.Quads;
        var before = drawn.Count;
        // Equal text and a new place keep the finished quads; a new size asks for both glyphs
        // again.
        label.Text = "确" + "认";
        label.Rect.AnchoredPosition = new(5, 5);
        _ = label.Quads;
        Assert.Equal(before, drawn.Count);
        label.Rect.SizeDelta = new(100, 50);
        _ = label.Quads;
        Assert.Equal(before + 2, drawn.Count);
    }

    /// <summary>
    /// Told writes each item as its character, or _ and the width of a gap, then its size if not
    /// 20, ^ and its raise, and : with its colour. Tags needn't nest: after &lt;/color&gt; the 10
    /// of the open size still holds. Half an em at size 20 is 10. Unknown tags and bad values stay
    /// as text, and closing tags that nothing opened vanish.
    /// </summary>
    [Theory]
    [InlineData("a<color=#FF0000>b</color>c", "a b:FF0000 c")]
    [InlineData("<Color=red>a<size=10>b</color>c</size>d", "a:FF0000 b10:FF0000 c10 d")]
    [InlineData("<font=\"X SDF\" material=\"X Outline\">a</font>b", "a b")]
    [InlineData("a<voffset=-0.5em>b</voffset><voffset=2px>c", "a b^-10 c^2")]
    [InlineData("a<space=1em>b", "a _20 b")]
    [InlineData("a<sprite=0>b<sprite=7>", "a _44 b")]
    [InlineData("1<2 <3 </b><b>a<nonsense>", "1 < 2   < 3   a < n o n s e n s e >")]
    [InlineData("a<size=NaN>b<color=#12>", "a < s i z e = N a N > b < c o l o r = # 1 2 >")]
    [InlineData("</size></color>a<br>b", "a \n b")]
    public void Tags_change_what_follows(string text, string expected)
    {
        var label = Make<Reading>(text, 1000, 50);
        // Only index 0 exists, so <sprite=0> leaves a gap and <sprite=7> leaves nothing.
        label.Sprites =
            [new() { Name = "coin", Texture = Texture.White, X = 0, Y = 0, Width = 1, Height = 1, Box = new(0, 0, 20, 10), Drawn = new(0, 0, 20, 10) }];
        Assert.Equal(expected, label.Told());
    }

    sealed class Reading : RichText
    {
        public string Told()
        {
            List<string> told = [];
            foreach (var item in Styled.Items)
            {
                var style = Styled.Style(item.Style);
                var color = style.Color is { } c ? $":{(int)(c.R * 255):X2}{(int)(c.G * 255):X2}{(int)(c.B * 255):X2}" : "";
                told.Add((item.Gap > 0 ? $"_{item.Gap:0}" : $"{item.Character}") + (style.Size == 20 ? "" : $"{style.Size:0}")
                    + (style.Raise == 0 ? "" : $"^{style.Raise:0}") + color);
            }
            return string.Join(' ', told);
        }
    }

    [Fact]
    public void It_knows_how_much_room_it_wants()
    {
        var label = Make<RichText>("一二<size=40>三</size>四", 50, 10);
        // In one line the widths are 40 + 40 + 20, and the tallest character sets the height of
        // 50.
        Assert.Equal(new Vector2(100, 50), label.PreferredSize);
        Assert.Equal(4, label.CharacterCount);
        label.Wrap = true;
        // At a width of 50 the large character can share its line with neither neighbour, so there
        // are three lines.
        Assert.Equal(new Vector2(100, 25 + 50 + 25), label.PreferredSize);
        label.ShownCharacters = 1;
        Assert.Equal(4, label.Quads.Vertices.Length);
    }
}
