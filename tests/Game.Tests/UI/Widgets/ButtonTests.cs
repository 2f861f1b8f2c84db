/*
 * Tries the buttons, tabs and switches of one sample page, partly by calling their methods and
 * partly with the pointer. The constructor loads the game tables and then opens the page, and as
 * xunit builds the class anew for every case, no test sees what another has clicked. Widgets are
 * found by type and name through The, then compared by their state and by what they show.
 */
namespace Keepfall.Game.Tests;

public sealed class ButtonTests : WidgetPageTest
{
    readonly SceneObject page;

    public ButtonTests()
    {
        GameTables.Load();
        page = Open("buttons");
    }

    /// <summary>
    /// Takes the first match and throws if there is none, so a wrong name fails here and not in a
    /// later assertion.
    /// </summary>
    T The<T>(string name) where T : Component => page.FindAllBelow<T>().First(widget => widget.Name == name);

    [Theory]
    [InlineData(0, "0", false)]
    [InlineData(99, "99", true)]
    [InlineData(100, "99+", true)]
    public void A_tab_counts_what_there_is_to_do(int count, string shown, bool dot)
    {
        var tab = The<ButCommonRedPointCountItem>("notices");
        tab.SetRedPoint(count);
        Assert.Equal((shown, dot), (tab.redPointCountText.Text, tab.Object.Child("dot")!.Active));
    }

    [Fact]
    public void A_lock_covers_that_a_tab_is_chosen()
    {
        var tab = The<ButCommonLockItem>("championship");
        var selected = tab.Object.Child("selected")!;
        tab.Load(true);
        tab.SetLock(false);
        // The argument is true for an open tab. With false the mark is hidden but isSelected is
        // kept, which is how SetLock(true) can bring the mark back.
        Assert.Equal((true, false), (tab.isSelected, selected.Active));
        tab.SetLock(true);
        Assert.True(selected.Active);
    }

    [Fact]
    public void A_click_chooses_one_of_several()
    {
        Click(page, "guild");
        Click(page, "page2");
        Click(page, "user2");
        Assert.True(The<ButCommonItem>("guild").isSelected);
        // The chosen tab stands at 0 and the others 15 to the side.
        Assert.Equal([15, 0, 15], page.FindAllBelow<ButtonTemp2>().Select(tab => tab.Object.Rect.AnchoredPosition.X));
        Assert.Equal(["tab-side", "tab-side-selected"], page.FindAllBelow<UserButton>().Select(tab => tab.Get<Image>()!.Sprite!.Name));
    }

    [Fact]
    public void A_pressed_tab_looks_chosen_until_the_pointer_leaves_it()
    {
        var (chosen, other) = (The<CastleChallageCollectionBTStatus>("tab1"), The<CastleChallageCollectionBTStatus>("tab2"));
        Hand.Press(other.Object);
        Assert.True(other.SelectImage.Enabled);
        Hand.MoveTo(chosen.Object);
        // Leaving the pressed tab gives the look back to the one really chosen; letting go over
        // that one is no click on the other.
        Assert.Equal((false, true), (other.SelectImage.Enabled, chosen.SelectImage.Enabled));
        Hand.Release();
        Assert.True(chosen.isSelect);
    }

    [Fact]
    public void A_switch_tells_before_it_turns_on_and_stays_on()
    {
        var (widget, told) = (The<OpenOrCloseBt>("switch"), new List<bool>());
        widget.AddListener(() => told.Add(widget.bt.Interactable));
        Click(page, "switch");
        Click(page, "switch");
        // One entry for two clicks: the second does nothing. It is true because the listener runs
        // while the button can still be clicked.
        Assert.Equal([true], told);
        Assert.Equal(1, widget.clickImage.Color.A);
    }

    [Fact]
    public void Buttons_explain_themselves_and_forget_what_code_added()
    {
        Click(page, "info");
        Assert.Equal("金币", ToolInfoDialog.current!.awardName.Text);
        // Closed here so that a dialog found at the end could only come from the later click.
        ToolInfoDialog.current.Object.DestroyNow();

        var (button, clicks) = (The<Button>("info"), 0);
        button.RemoveListener();
        button.AddListener(() => clicks++);
        button.AddListener(() => clicks++);
        Click(page, "info");
        // RemoveListener also took away the explanation, so no dialog opens, while both listeners
        // added since then run.
        Assert.Equal((2, null), (clicks, ToolInfoDialog.current));
    }
}
