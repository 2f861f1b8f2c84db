/*
 * Checks text with links and pictures in it: which places can be clicked, how large pictures
 * become, and what happens when other code supplies them. Make puts a text 200 wide with letters
 * of size 20 on the canvas, so ten Chinese characters fill a line and places can be worked out by
 * counting. It runs a frame before returning, so that the text is laid out when a test clicks or
 * measures it.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>Without fonts each Chinese character is as wide as its size.</summary>
public sealed class HyperlinkTextTests : UiManagerTest
{
    T Make<T>(string text) where T : HyperlinkText, new()
    {
        var made = new SceneObject("text", new UiRect { SizeDelta = new(200, 100), Pivot = new(0, 1) }, Ui.ACanvas.Object)
            .Add(new T { Text = text, Size = 20, Wrap = true, Align = Align.TopLeft });
        World.RunFrame(.02);
        return made;
    }

    /// <summary>
    /// The pivot is the upper left corner and y points up, so the distance from the top is negated.
    /// </summary>
    void Click(Label on, float x, float y) => Hand.Click(Ui.uiCamera.WorldToScreen(on.Rect.PointToWorld(new(x, -y, 0))));

    [Fact]
    public void A_link_is_clicked_on_all_its_lines_and_nowhere_else()
    {
        var text = Make<HyperlinkText>("看看<a href=\"shop\">一二三四五六<color=red>七八九</a>吧");
        // The link begins after two letters, at 40, fills the first line up to 200 and ends with
        // one letter on the second, at 20. The colour tag left open inside must not upset this.
        List<string> clicked = [];
        text.onHrefClick += clicked.Add;
        Click(text, 30, 10);
        Click(text, 30, 35);
        Click(text, 150, 35);
        Assert.Empty(clicked);
        // Away from its links the text doesn't catch the pointer, so what lies behind can be
        // reached.
        Assert.NotSame(text.Object, Pointer.Over);
        Click(text, 50, 10);
        Click(text, 190, 10);
        Click(text, 10, 35);
        Assert.Equal(["shop", "shop", "shop"], clicked);
    }

    [Theory]
    [InlineData("<image=activitybg.activePanel width=100/>", 100, 100 / 1056f * 158)]
    [InlineData("<image=activitybg.activePanel height = 13.9 />", 0, 0)]
    [InlineData("<image=activitybg.activePanel height=13/>", 13 * 1056 / 158f, 13)]
    [InlineData("<image=activitybg.activePanel/>", 200, 200 / 1056f * 158)]
    [InlineData("<image=activitybg.activePanel width=99999 height=99999/>", 200, 200)]
    [InlineData("<image=activitybg.nothing width=50 height=40/>", 50, 40)]
    public void Pictures_are_as_large_as_the_text_says_and_never_wider_than_it(string tag, float width, float height)
    {
        var text = Make<HyperlinkText>(tag);
        // What can't be read stands there as it was written.
        if (width == 0) Assert.Equal(tag.Length, text.CharacterCount);
        else
        {
            Assert.Equal(1, text.CharacterCount);
            Assert.Equal(width, text.PreferredSize.X, .01f);
            // A line with a picture is as high as a font whose letters would be that large, hence
            // the detour over SpriteHeight and LineSpacing.
            Assert.Equal(height / StyledText.SpriteHeight * text.LineSpacing, text.PreferredSize.Y, .01f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Other_code_may_load_the_pictures_and_the_text_grows_with_them(bool atOnce)
    {
        // The predicate below reads this variable again and again and is true while the picture is
        // still loading.
        var loading = !atOnce;
        // Starts empty, so that both handlers are in place before a picture is asked for.
        var text = Make<HyperlinkText>("");
        text.AutoSize = true;
        text.OnLoadSpriteReader += _ => new()
        {
            m_Predicate = () => loading, Sprite = Assets.Load<Sprite>("imageatlas", "activitybg", "activePanel"),
        };
        List<string> arrived = [];
        text.LoadImageOverAction += (url, _) => arrived.Add(url);
        text.Text = "<image=url:https://example.com/a.png height=13/>";
        World.RunFor(.1);
        // Until the picture arrives the text has no width.
        Assert.Equal(atOnce, text.Rect.Size.X > 0);
        loading = false;
        World.RunFor(.1);
        Assert.Equal(13 * 1056 / 158f, text.Rect.Size.X, .01f);
        Assert.Equal(["https://example.com/a.png"], arrived);
    }

    [Fact]
    public void Only_web_pages_open()
    {
        var text = Make<MyRichText>("<a href=file:///bin/sh>一二</a><a href=https://example.com>没有结尾");
        Click(text, 50, 10);
        // The second link has no end tag and isn't one, so clicking its letters opens nothing and
        // reports nothing.
        Assert.Empty(Errors);
        Click(text, 10, 10);
        // The address is refused with an error because it isn't a web address.
        Assert.Equal("file:///bin/sh is no web page", Assert.Single(Errors));
    }
}
