/*
 * Checks the dialogs that put a question or a text before the player, by opening them through Ui
 * and pressing their buttons. The callbacks append to the shared string heard, which shows which
 * of them ran, how often and in what order. Ask opens a question with a callback for either
 * answer. The waits let a dialog fade in before it is clicked and fade out before its end is
 * checked, since a click during the fade counts differently.
 */
namespace Keepfall.Game.Tests;

/// <summary>The dialogs that ask, answered by hand.</summary>
public sealed class QuestionTests : UiManagerTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so this starts empty. Appending instead of
    /// setting brings a second callback to light.
    /// </summary>
    string heard = "";

    [Fact]
    public void The_confirm_dialog_is_answered_once()
    {
        var dialog = Ui.DialogOpen("message", () => heard += "yes", () => heard += "no", cancelBtn: true)!;
        Wait(.4);
        Hand.Click(dialog.confirmBut.Object);
        // No time passes between these clicks, so the second confirm and the cancel reach a dialog
        // that is already answered and must add nothing.
        Hand.Click(dialog.confirmBut.Object);
        Hand.Click(dialog.cancelBut.Object);
        Assert.Equal("yes", heard);
        Wait(.3);
        Assert.False(dialog.IsLive());
    }

    [Theory]
    [InlineData(true, "no")]
    [InlineData(false, "")]
    public void A_click_beside_the_confirm_dialog_cancels_if_it_may(bool canCancel, string told)
    {
        var dialog = Ui.DialogOpen("message", null, () => heard += "no", canCancel)!;
        Assert.Equal(canCancel, dialog.cancelBut.Object.Active);
        Wait(.4);
        // Both coordinates are 20, a point beside the dialog.
        Hand.Click(new System.Numerics.Vector2(20));
        Wait(.3);
        Assert.Equal((told, !canCancel), (heard, dialog.IsLive()));
    }

    /// <summary>
    /// The parts between the bars are title, message, confirm label and cancel label. With two
    /// parts given, the labels fall back to 确认 and 取消.
    /// </summary>
    [Theory]
    [InlineData("拆除|真的吗|拆|不", "拆除", "真的吗", "拆", "不")]
    [InlineData("拆除|真的吗", "拆除", "真的吗", "确认", "取消")]
    public void One_text_can_hold_all_of_the_confirm_dialog(string text, params string[] shown)
    {
        var dialog = Ui.OpenZGameDialog(null, text)!;
        Assert.Equal(shown, new[] { dialog.titleText, dialog.contextText, dialog.confirmButText, dialog.cancelButText }.Select(label => label.Text));
        Assert.True(dialog.cancelBut.Object.Active);
    }

    [Fact]
    public void Later_confirm_dialogs_lie_above_earlier_ones()
    {
        // The query is lazy: the dialogs open one by one while the assertion reads their orders.
        var orders = Enumerable.Range(0, 3).Select(_ => Ui.DialogOpen("")!.Get<Canvas>()!.DrawOrder);
        Assert.Equal([20000, 20001, 20002], orders);
    }

    [Theory]
    // While it fades in, confirming does nothing and cancelling only closes.
    [InlineData("btn_yes", .1, "", true)]
    [InlineData("btn_no", .1, "", false)]
    [InlineData("btn_yes", .5, "yes", false)]
    [InlineData("btn_no", .5, "no", false)]
    [InlineData("btn_mask", .5, "no", false)]
    public void Answers_to_a_question_count_once_it_is_there(string button, double after, string told, bool stays)
    {
        var dialog = Ask();
        Wait(after);
        var clicked = dialog.Object.FindAllBelow<Button>().Find(b => b.Name == button)!;
        clicked.Click();
        // The second click must change nothing, as told holds one answer at the most.
        clicked.Click();
        Wait(.3);
        Assert.Equal((told, stays), (heard, dialog.IsLive()));
    }

    [Fact]
    public void A_question_without_buttons_is_confirmed_beside_it()
    {
        var dialog = Ask(showBtn: false);
        Assert.False(dialog.btn_yes.Object.Active || dialog.btn_no.Object.Active);
        Wait(.5);
        dialog.btn_mask.Click();
        // Without buttons the mask runs both callbacks, first the confirming one and then the
        // cancelling one. With buttons it runs the cancelling one alone.
        Assert.Equal("yesno", heard);
    }

    [Fact]
    public void A_kept_question_asks_anew()
    {
        var dialog = Ask();
        dialog.OpenDialog("", "a <b>", () => heard += "old", IsRichLabel: false, noDestroy: true);
        // Because of noDestroy, closing hides the dialog but keeps it live, so the same object can
        // be filled again.
        dialog.ClickClose();
        Wait(.5);
        Assert.Equal((true, false), (dialog.IsLive(), dialog.Object.Active));
        dialog.OpenDialog("", "", () => heard += "new", noDestroy: true, hiddenCanvasBtn: true);
        Wait(.5);
        dialog.btn_yes.Click();
        // The callback of the earlier question is replaced, not added to, or "old" would be heard
        // too.
        Assert.Equal(("new", false), (heard, dialog.btn_no.Object.Active));
    }

    [Fact]
    public void Help_is_read_in_paragraphs()
    {
        // The first part is the window's title and the others are paragraphs. A $ parts heading
        // from text, and a paragraph without one is text with an empty heading.
        Ui.OpenTextPopWindow("公国战|报名$每周五|没有标题", () => heard += "closed");
        var window = World.Find<TextPopWindow>()!;
        World.RunFrame(.02);
        Assert.Equal("公国战", window.titleText.Text);
        Assert.Equal([("报名", "每周五"), ("", "没有标题")], World.FindAll<PopWindowContent>().Select(p => (p.titleText.Text, p.contentText.Text)));
        window.closeBT.Click();
        window.closeBT.Click();
        Wait(.3);
        Assert.Equal(("closed", false), (heard, window.IsLive()));
    }

    SecondRightDialog Ask(bool showBtn = true) => Ui.OpenSecondRightDialog("title", "text", () => heard += "yes", showBtn, cancle: () => heard += "no")!;
}
