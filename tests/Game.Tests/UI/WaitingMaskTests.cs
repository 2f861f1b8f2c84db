/*
 * Opens and closes levels of the waiting mask and checks whether it covers the screen, what it
 * lies above and when its spinner appears. Levels are counted by name in state that outlives the
 * mask object, so the helpers look the mask up afresh on each use. The last test goes through
 * WaitRequestMask, which holds a level open until its data are there.
 */
namespace Keepfall.Game.Tests;

public sealed class WaitingMaskTests : UiManagerTest
{
    /// <summary>
    /// The search includes inactive objects because a closed mask is switched off, not removed.
    /// </summary>
    ZWaitingMask Mask => Ui.SCanvas.Object.FindBelow<ZWaitingMask>(inactiveToo: true)!;

    bool Covered => Mask.Object.Active;

    [Fact]
    public void The_mask_stays_until_every_level_is_closed()
    {
        Ui.OpenWaitingMask(name: "A");
        Ui.OpenWaitingMask(name: "B");
        Ui.OpenWaitingMask(name: "A");
        // Two levels of A and one of B are open. Closing C, which was never opened, or A a third
        // time must not use up the level of B.
        foreach (var (name, covered) in new[] { ("A", true), ("C", true), ("A", true), ("A", true), ("B", false) })
        {
            Ui.CloseWaitingMask(name);
            Assert.Equal((name, covered), (name, Covered));
        }
        Ui.CloseWaitingMask();
        // One close too many takes the count to -1, yet the next open has to give 1, not 0, or the
        // mask would stay away.
        Assert.Equal(-1, ZWaitingMask.OPEN_COUNT);
        Ui.OpenWaitingMask();
        Assert.Equal((1, true), (ZWaitingMask.OPEN_COUNT, Covered));
        Ui.CloseAllWaitingMask();
        Assert.False(Covered);
    }

    [Fact]
    public void It_covers_the_dialogs_that_are_open_but_not_those_that_open_later()
    {
        // Both masks are made before the dialogs, so they start out behind them and have to come
        // forward when shown again.
        Ui.OpenWaitingMask();
        Ui.ShowStatusMask("...");
        Ui.CloseWaitingMask();
        Ui.HiddenStatusMask();

        var open = Dialog();
        Assert.Same(open, Front());
        Ui.OpenWaitingMask();
        Assert.Same(Mask.Object, Front());
        var answer = Dialog();
        // A further level while the mask is already open must not lift it over the dialog that
        // came up in between.
        Ui.OpenWaitingMask();
        Assert.Same(answer, Front());
        Ui.ShowStatusMask("...");
        Assert.Same(World.Find<StatusMask>()!.Object, Front());

        SceneObject Dialog()
        {
            var dialog = new SceneObject("dialog", new UiRect { SizeDelta = new(300) }, Ui.SCanvas.Object) { Layer = Layers.UI };
            dialog.Add<TouchArea>();
            return dialog;
        }

        static SceneObject? Front()
        {
            World.RunFrame(.02);
            // The point lies off the centre but still within a dialog 300 wide.
            return HitTest.Front(Screen.Size / 2 + new System.Numerics.Vector2(100))?.Object;
        }
    }

    [Theory]
    // Each letter opens a level: o an ordinary one, h one without a spinner; c closes one.
    [InlineData("o", true)]
    [InlineData("h", false)]
    [InlineData("ohc", true)]
    [InlineData("ho", false)]
    [InlineData("hoc", false)]
    public void A_long_wait_shows_a_spinner_unless_a_level_wants_none(string levels, bool shows)
    {
        foreach (var level in levels)
            if (level == 'c') Ui.CloseWaitingMask();
            else Ui.OpenWaitingMask(hiddenCycle: level == 'h');
        // The spinner is due at 20 s. In "ohc" the close removes h and the ordinary level may show
        // it; in "hoc" it removes o, and h still forbids it.
        World.RunFor(19.9);
        Assert.False(Mask.loadingImg.Active);
        World.RunFor(.2);
        Assert.Equal(shows, Mask.loadingImg.Active);
        Ui.CloseAllWaitingMask();
        // A new wait starts its time afresh and without the old spinner.
        Ui.OpenWaitingMask();
        Assert.False(Mask.loadingImg.Active);
    }

    [Fact]
    public void Levels_outlive_the_mask_when_the_canvas_is_cleared()
    {
        Ui.OpenWaitingMask(name: "A");
        Ui.ClearSCanvas();
        World.RunFrame(.02);
        Ui.OpenWaitingMask(name: "B");
        Ui.CloseWaitingMask("B");
        // B is closed on a new mask, but A, opened before the clearing, still holds it.
        Assert.True(Covered);
    }

    [Fact]
    public void Data_are_waited_for_under_a_mask_and_with_the_top_bar_hidden()
    {
        object? late = null;
        var (bar, called) = (new SceneObject("bar"), 0);
        // The second source is asked again while waiting and reads the variable each time, so
        // setting it later ends the wait within one frame.
        Ui.WaitRequestMask("寻宝组件", () => called++, bar, _ => "there", _ => late);
        World.RunFor(1);
        Assert.Equal((false, true, 0), (bar.Active, Ui.ContainWaitingMask("ZUITool.WaitRequestMask.寻宝组件"), called));
        late = "there";
        World.RunFrame(.02);
        Assert.Equal((true, 0, 1), (bar.Active, ZWaitingMask.OPEN_COUNT, called));

        // With everything there it calls back at once.
        Ui.WaitRequestMask("", () => called++, bar, _ => late);
        Assert.Equal((0, 2), (ZWaitingMask.OPEN_COUNT, called));
    }
}
