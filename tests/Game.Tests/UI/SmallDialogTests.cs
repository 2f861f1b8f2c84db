/*
 * Opens small dialogs through the UI manager, clicks named children of them and checks what is
 * left afterwards. Some dialogs are destroyed by an answer, others are merely switched off or stay
 * open. Time passes only through Wait, so each expected state depends on the waits before it.
 */
namespace Keepfall.Game.Tests;

public sealed class SmallDialogTests : WidgetPageTest
{
    [Theory]
    [InlineData("acceptBtn")]
    [InlineData("refuseBtn")]
    public void Each_answer_ends_an_invitation(string answer)
    {
        var dialog = Ui.Open<ZInviteWarDialog>()!;
        dialog.Open();
        Wait(.4);
        Click(dialog.Object, answer);
        Wait(.3);
        Assert.False(dialog.IsLive());
    }

    [Fact]
    public void A_closed_questionnaire_is_only_switched_off()
    {
        var dialog = Ui.Open<QuestionnaireDialog>()!;
        Wait(.4);
        Click(dialog.Object, "closeBtn");
        // Still live but inactive: closing keeps the object.
        Assert.Equal((true, false), (dialog.IsLive(), dialog.Object.Active));
    }

    [Fact]
    public void A_prompt_that_was_loaded_twice_answers_once_and_stays()
    {
        var dialog = Ui.Open<FlushTipDialog>()!;
        List<string> answers = [];
        dialog.Yes += () => answers.Add("yes");
        dialog.No += () => answers.Add("no");
        // If each Load hooked up the buttons again, one click would be recorded twice. The later
        // click on "no" also shows that answering "yes" leaves the prompt usable.
        dialog.Load();
        dialog.Load();
        Wait(.4);
        Click(dialog.Object, "yes");
        Click(dialog.Object, "no");
        Assert.Equal(["yes", "no"], answers);
    }

    [Fact]
    public void A_refused_invitation_names_who_refused_it()
    {
        var notice = Ui.Open<RefuseNotice>()!;
        notice.Load(new() { ["name"] = "云朵将军" });
        Assert.Equal("云朵将军  拒绝了您的邀请", notice.text.Text);
    }

    [Fact]
    public void Whoever_lists_found_prizes_waits_until_the_list_is_closed()
    {
        GameTables.Load();
        var dialog = Ui.Open<NewPveDialogGetAward>()!;
        dialog.Load(Prize.StrToPrizeList("1000100,60|1000200,5"));
        Wait(.4);
        Assert.False(dialog.mainTask.complate);
        dialog.Close();
        Wait(.4);
        Assert.True(dialog.mainTask.complate);
    }

    [Fact]
    public void A_single_toast_rises_rests_and_goes()
    {
        Ui.ShowMessageTask("金币不足", new(3, -2, 0), duration: 1);
        var toast = World.Find<BubbleTip>()!;
        Wait(1.2);
        // At 1.2 s the toast rests at height 150, fully opaque. By 1.5 s it is rising again, and
        // by 1.7 s it is gone.
        Assert.Equal(("金币不足", new(0, 150), 1), (toast.tipText.Text, toast.rectTransform.AnchoredPosition, toast.canvasGroup!.Alpha));
        Wait(.3);
        Assert.InRange(toast.rectTransform.AnchoredPosition.Y, 160, 250);
        Wait(.2);
        Assert.False(toast.IsLive());
    }
}
