/*
 * Tries small widgets of the "small-widgets" page: a time display, a message bubble, the dialog
 * for newly unlocked systems, the support dialog and the fitting of the screen. The constructor
 * loads the game tables and then opens the page. Most tests click a button by name and step World
 * on to chosen moments, so the waits are part of what is checked.
 */
namespace Keepfall.Game.Tests;

public sealed class SmallWidgetTests : WidgetPageTest
{
    readonly SceneObject page;

    public SmallWidgetTests()
    {
        GameTables.Load();
        page = Open("small-widgets");
    }

    /// <summary>
    /// Parts count from the largest that isn't zero: 01:05:09 with 2 gives hours and minutes,
    /// 00:05:09 starts at minutes. Days go into the hours, so 1.06:00:00 gives 24 + 6 = 30, and a
    /// zero after the first part is still shown.
    /// </summary>
    [Theory]
    [InlineData("01:05:09", 2, "1小时5分钟")]
    [InlineData("00:05:09", 2, "5分钟9秒钟")]
    [InlineData("1.06:00:00", 2, "30小时0分钟")]
    [InlineData("00:05:09", 1, "5分钟")]
    public void A_span_of_time_shows_its_largest_parts(string span, int parts, string shown)
    {
        var time = page.FindBelow<TimeFormat>()!;
        time.showCount = parts;
        time.SetVal(TimeSpan.Parse(span));
        // The labels' texts are joined in order, so number and unit may sit in separate labels.
        Assert.Equal(shown, string.Concat(time.Object.FindAllBelow<Label>().Select(label => label.Text)));
    }

    [Fact]
    public void A_message_takes_the_place_of_the_one_before()
    {
        Click(page, "message");
        World.RunFor(1);
        Click(page, "message");
        var tip = Assert.Single(World.FindAll<NewBubbleTip>());
        Assert.Equal("第 2 条消息", tip.tipText.Text);
        // The second message starts the time anew: 2.3 s after it, and 3.4 s after the first, the
        // tip is still there; at 2.7 s it is gone.
        World.RunFor(2.2);
        Assert.True(tip.Object.Active);
        World.RunFor(.4);
        Assert.False(tip.Object.Active);
    }

    [Fact]
    public void New_systems_are_celebrated_one_after_the_other()
    {
        Ui.OpenWidget<MainWidget>();
        // The main widget was opened after the page, so the page is moved last to lie above it and
        // take the click.
        page.MoveLast();
        World.RunFor(1);
        Click(page, "unlock");
        var waiting = ZUserData.instance!.GetUnlock();
        Assert.Equal(2, waiting.Count);
        foreach (var system in waiting)
        {
            World.RunFor(.3);
            var dialog = FunctionToUnlock.current!;
            Assert.Equal(ZUserData.instance.GetSystemUnlockInfo(system).GetVal("name", ""), dialog.systemNameText.Text);
            // The close button is locked when the dialog appears, so the test waits another second
            // before clicking it, then .5 s for the next dialog.
            Assert.False(dialog.closeBT.Interactable);
            World.RunFor(1);
            Hand.Click(dialog.closeBT.Object);
            World.RunFor(.5);
        }
        World.RunFor(1);
        Assert.Equal((null, 0), (FunctionToUnlock.current, ZUserData.instance.GetUnlock().Count));
    }

    [Fact]
    public void The_address_of_those_who_help_is_copied()
    {
        Click(page, "support");
        var dialog = World.Find<ConnectSupport>()!;
        World.RunFor(.4);
        Click(dialog.Object, "copy");
        Assert.Equal(dialog.address.Text, Clipboard.Text);
        Click(dialog.Object, "closeBt");
        Assert.False(dialog.IsLive());
    }

    [Theory]
    [InlineData(1024, 768, 0, .125f, 0)]
    [InlineData(1920, 1080, 0, 0, 0)]
    [InlineData(2340, 1080, .043f, 0, 0)]
    [InlineData(2400, 1080, .043f, 0, .0128f)]
    public void Screens_keep_their_proportions(int width, int height, float beside, float above, float whole)
    {
        var main = new SceneObject("main", new UiRect { AnchorMin = default, AnchorMax = new(1) }, page);
        var fit = page.Add(new SetShowSize { targetRect = main.Rect });
        // Both rects start with AnchorMin at zero, so an inset read below was set by
        // SetShowSizeFunc.
        page.Rect.AnchorMin = default;
        (main.Rect.AnchorMin, main.Rect.AnchorMax) = (default, new(1));
        fit.SetShowSizeFunc((float)width / height);
        // At 1024 x 768 a 16:9 area takes 1024 * 9 / 16 = 576 of 768, or .75, which leaves .125 on
        // either side.
        Assert.Equal((beside, above), (main.Rect.AnchorMin.X, main.Rect.AnchorMin.Y));
        Assert.Equal(whole, page.Rect.AnchorMin.X, .0001f);
    }
}
