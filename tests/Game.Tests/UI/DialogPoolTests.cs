/*
 * Checks how dialogs are opened, faded, closed, kept for reuse and destroyed. A closed dialog
 * waits in a pool, where the next opening of its kind takes it up again unless its keep time has
 * run out first. SampleDialog.Open allows one current dialog, while ZUITool.OpenDialog hands out
 * as many as are asked for, which lets tests fill and drain the pool. Wait moves the time that
 * fades and keep times run on.
 */
namespace Keepfall.Game.Tests;

public sealed class DialogPoolTests : UiManagerTest
{
    [Fact]
    public void One_dialog_opens_at_a_time_and_fades()
    {
        var dialog = SampleDialog.Open()!;
        // Has to be there before Load, which sets its alpha to 0 and starts the fade.
        dialog.group = dialog.Object.Add<CanvasGroup>();
        dialog.Load();
        Assert.Null(SampleDialog.Open());
        Assert.Equal((dialog, 0), (SampleDialog.current, dialog.group.Alpha));
        Wait(.4);
        Assert.Equal(1, dialog.group.Alpha);

        dialog.Close();
        // Closing frees current and stops touches at once, though the object stays active until
        // the fade is over.
        Assert.Equal((null, false), (SampleDialog.current, dialog.group.BlocksRaycasts));
        Wait(.1);
        Assert.True(dialog.Object.Active);
        Wait(.2);
        Assert.False(dialog.Object.Active);

        // Without a fade it takes touches just the same.
        ZUITool.OpenDialog<SampleDialog>()!.Load(anim: false);
        // The same dialog comes back from the pool, so what its closing left in the group must
        // have been reset.
        Assert.Equal((dialog, true, 1), (SampleDialog.current, dialog.group.BlocksRaycasts, dialog.group.Alpha));
    }

    [Fact]
    public void A_dialog_can_be_opened_again_while_it_fades_out()
    {
        var first = Ui.ShowDialog("SampleDialog")!.Get<SampleDialog>()!;
        first.group = first.Object.Add<CanvasGroup>();
        Assert.Same(first.Object, Ui.ShowDialog("SampleDialog"));
        first.Close();
        // Opened in the middle of the fade, whose end must not switch the dialog off any more.
        Ui.ShowDialog("SampleDialog");
        Wait(.5);
        Assert.True(SampleDialog.current is { Object.Active: true });
    }

    [Theory]
    [InlineData(5, 3, true)]
    [InlineData(5, 7, false)]
    [InlineData(-1, 100, true)]
    [InlineData(0, .1, false)]
    public void Closed_dialogs_are_kept_for_their_time(float keep, double later, bool kept)
    {
        var dialog = SampleDialog.Open()!;
        dialog.Close(keep);
        // A second closing must not enter the dialog twice, or the last line would be handed the
        // same one again.
        dialog.Close(keep);
        Wait(later);
        // Kept for 5 seconds it is there after 3 but not after 7; -1 sets no limit, and 0 destroys
        // it within .1.
        Assert.Equal(kept, dialog.IsLive());
        Assert.Equal(kept, ZUITool.OpenDialog<SampleDialog>() == dialog);
        Assert.NotSame(dialog, ZUITool.OpenDialog<SampleDialog>());
    }

    [Fact]
    public void What_was_closed_first_is_used_and_destroyed_first()
    {
        SampleDialog[] dialogs = [Make(), Make(), Make()];
        ZUITool.DisposeDialog(dialogs[0]);
        Wait(3);
        ZUITool.DisposeDialog(dialogs[1]);
        Wait(2.5);
        // The first was closed 5.5 seconds ago, the second only 2.5.
        Assert.Equal([false, true, true], dialogs.Select(d => d.IsLive()));
        ZUITool.DisposeDialog(dialogs[2]);
        Assert.Same(dialogs[1], ZUITool.OpenDialog<SampleDialog>());
        // Taken from the pool, dialogs[1] no longer runs out, while dialogs[2] does.
        Wait(8);
        Assert.Equal([false, true, false], dialogs.Select(d => d.IsLive()));

        static SampleDialog Make() => ZUITool.OpenDialog<SampleDialog>()!;
    }

    [Fact]
    public void A_dialog_that_is_used_again_lies_above_what_has_opened_since()
    {
        var dialog = SampleDialog.Open()!;
        dialog.Close();
        var since = new SceneObject("since", new UiRect(), Ui.SCanvas.Object);
        // Reuse has to move the dialog behind since in the canvas's children, as later ones lie
        // above.
        Assert.Same(dialog, SampleDialog.Open());
        Assert.True(dialog.Object.Index > since.Index);
    }

    [Fact]
    public void Clearing_the_canvas_spares_closed_dialogs_and_one_that_is_named()
    {
        var (closed, open, named) =
            (ZUITool.OpenDialog<SampleDialog>()!, ZUITool.OpenDialog<SampleDialog>()!, new SceneObject("named", new UiRect(), Ui.SCanvas.Object));
        ZUITool.DisposeDialog(closed);
        // Makes open the current dialog, so clearing has to reset current as well.
        open.Load();
        Ui.ClearSCanvas(named);
        Wait(.1);
        Assert.Equal((true, false, true), (closed.IsLive(), open.IsLive(), named.IsLive()));
        Assert.Null(SampleDialog.current);
    }

    [Fact]
    public void A_dialog_may_stay_on_the_canvas_under_its_templates_name()
    {
        var first = Ui.OpenComponentDialog<SampleDialog>("SampleDialog")!;
        Assert.False(first.Object.Active);
        first.Object.Active = true;
        Assert.Same(first, Ui.GetSCanvasClidrenComponent<SampleDialog>());
        // Opening finds the dialog on the canvas instead of making another; afterwards the lookup
        // gives null.
        Assert.Same(first, Ui.OpenComponentDialog<SampleDialog>("SampleDialog"));
        Assert.Null(Ui.GetSCanvasClidrenComponent<SampleDialog>());
    }
}
