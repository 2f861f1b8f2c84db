/*
 * Opens the project's own content and the home scene, clicks the activity icon, and then works the
 * dialog with a scripted pointer and reported keys. The constructor does this afresh for each
 * test, because xUnit makes a new instance per test. Nothing moves unless a test runs the world,
 * so the seconds given to RunFor decide which moment of a fade, glide or toast the next assertion
 * sees. Dispose checks the collected errors, so a test can fail there although its own assertions
 * held.
 */
using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.Tests;

namespace Keepfall.Content.Tests;

/// <summary>Plays with the activities as they open from the home screen.</summary>
public sealed class ActivityDialogTests : WorldTest
{
    readonly PointerScript hand = new();

    public ActivityDialogTests()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        ZUITool.Create();
        Scenes.Load("mainScene");
        World.RunFor(1);
        hand.Click(Find("btn_activityIcon"));
        // Half a second lets the fade-in end; the first test expects the alpha to be exactly 1.
        World.RunFor(.5);
    }

    public override void Dispose()
    {
        base.Dispose();
        Assert.Empty(Errors);
    }

    static AllActivityDialog Dialog => AllActivityDialog.current!;

    /// <summary>
    /// Takes the first visual of that name, so an object without a UiVisual can't be found this
    /// way. It throws with the name instead of returning null, which makes a renamed object easy to
    /// spot.
    /// </summary>
    static SceneObject Find(string name) => World.FindAll<UiVisual>().Find(visual => visual.Name == name)?.Object ?? throw new ArgumentException($"there is no {name} to be seen");

    /// <summary>
    /// Sorted, so that the expected heights don't depend on the order in which the world lists the
    /// tips.
    /// </summary>
    static float[] ToastHeights() => [.. World.FindAll<BubbleTip>().Select(tip => tip.rectTransform.AnchoredPosition.Y).Order()];

    [Fact]
    public void The_dialog_fades_in_over_everything_and_out_again()
    {
        Assert.Equal((1, Vector3.One), (Dialog.group!.Alpha, Find("frame").Transform.LocalScale));
        // The foremost hit at the shop icon's place is a direct child of the dialog, so the home
        // screen's button lies covered.
        Assert.Same(Dialog.Object, HitTest.Front(PointerScript.PlaceOf(Find("btn_shopIcon")))!.Object.Parent);

        hand.Click(Find("btn_close"));
        // The static reference is cleared at once while the object lives on to fade, so from here
        // the dialog has to be looked up in the world.
        Assert.Null(AllActivityDialog.current);
        World.RunFor(.1);
        Assert.InRange(World.Find<AllActivityDialog>()!.group!.Alpha, .1f, .9f);
        World.RunFor(.2);
        Assert.Null(World.Find<AllActivityDialog>());
        hand.Click(Find("btn_activityIcon"));
        Assert.Equal(0, Dialog.group!.Alpha, .2f);
    }

    [Fact]
    public void Esc_leaves_an_edit_first_and_then_the_dialog()
    {
        // Position 0 is the far end of the tab list; the tab has to be scrolled into view before
        // the pointer can click it.
        Find("tabs").Get<ScrollView>()!.VerticalPosition = 0;
        World.RunFrame(.02);
        hand.Click(Find("tab-code"));
        hand.Click(Find("code"));
        Press(Key.Escape);
        Assert.Null(TextInput.User);
        Assert.NotNull(AllActivityDialog.current);
        Press(Key.Escape);
        Assert.Null(AllActivityDialog.current);

        static void Press(Key key)
        {
            Keys.Report(key, true);
            Keys.Report(key, false);
            World.RunFrame(.02);
            World.RunFrame(.02);
        }
    }

    [Fact]
    public void Each_tab_shows_its_page_alone()
    {
        var pages = Dialog.Object.Child("frame/pages")!;
        var tabs = Dialog.Object.Child("frame/tabs/content")!.Children.ToArray();
        Assert.Equal(tabs.Length, pages.ChildCount);
        var scroll = Find("tabs").Get<ScrollView>()!;
        for (var i = 0; i < tabs.Length; i++)
        {
            // Spreads the tabs from 1 down to 0: with five tabs, the third gets 1 - 2/4 = .5. The
            // float divisor matters, since whole-number division would give 0 for all but the last
            // tab. There must be at least two tabs.
            scroll.VerticalPosition = 1 - i / (tabs.Length - 1f);
            World.RunFrame(.02);
            // The second click changes nothing.
            hand.Click(tabs[i]);
            hand.Click(tabs[i]);
            Assert.Equal([tabs[i]], tabs.Where(tab => tab.Get<Toggle>()!.On));
            // Tabs and pages are matched by index alone, so their order in the scene must agree.
            Assert.Equal([pages.Child(i)], pages.Children.ToArray().Where(page => page.Active));
        }
    }

    [Fact]
    public void Lists_follow_the_wheel_and_the_hand_and_glide_on()
    {
        hand.Click(Find("tab-seven"));
        var content = Dialog.Object.Child("frame/pages/SevenDayTask/firstDay/content")!.Rect;
        var row = content.Object.Child(2);
        hand.Turn(row, -1);
        World.RunFor(.5);
        Assert.Equal(110, content.AnchoredPosition.Y, 1f);

        // The drag starts on a button and is quick, so the list still has speed when it is let go
        // and must travel more than 10 further.
        hand.Drag(content.Object.Child(3).Child("go")!, new(0, 60), .1f);
        hand.Release();
        var released = content.AnchoredPosition.Y;
        World.RunFor(1);
        Assert.True(content.AnchoredPosition.Y > released + 10, $"{content.AnchoredPosition.Y} after {released}");
        // The button under the hand was dragged, not clicked: it would have led away.
        Assert.NotNull(AllActivityDialog.current);
    }

    [Fact]
    public void Draws_tell_what_was_won()
    {
        hand.Click(Find("tab-lottery"));
        hand.Click(Find("normalGetButton"));
        World.RunFor(.4);
        Assert.Equal([120], ToastHeights());
        Assert.Equal("36/50", Find("lotteryNumber").Get<Text>()!.Text);
        World.RunFor(1.6);
        Assert.Empty(ToastHeights());

        hand.Click(Find("specialGetButton"));
        // Caught midway, while several toasts are up together; faded ones and those at 245 or
        // higher are left out of the count.
        World.RunFor(1.2);
        Assert.Equal(4, World.FindAll<BubbleTip>().Count(tip => tip.rectTransform.AnchoredPosition.Y < 245 && tip.canvasGroup!.Alpha > 0));
        World.RunFor(4);
        // The counter went from 36 to 46, so this button counts as ten draws.
        Assert.Equal("46/50", Find("lotteryNumber").Get<Text>()!.Text);
        Assert.Empty(ToastHeights());
    }

    [Fact]
    public void What_was_claimed_is_marked()
    {
        hand.Click(Find("tab-sign"));
        // The day is found by its highlight, so the test doesn't depend on which day the player
        // has reached.
        var today = Find("highlight").Parent!;
        hand.Click(today.Child("claim")!);
        World.RunFor(.5);
        Assert.Equal("获得 银钥匙 x2", World.Find<BubbleTip>()!.tipText.Text);
        Assert.Equal((false, true), (today.Child("claim")!.Active, today.Child("prize/done")!.Active));
        Assert.False(Find("tab-sign").Child("red-dot")!.Active);
    }
}
