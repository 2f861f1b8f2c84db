/*
 * Checks the toasts that Ui.ShowMessage puts on screen: how many remain, for how long and with
 * which text. Shown reads the live BubbleTip objects by target height, lowest first, so the newest
 * toast leads the expected lists. Time passes only when a test runs World between its messages.
 */
namespace Keepfall.Game.Tests;

public sealed class BubbleManagerTests : UiManagerTest
{
    (string, float)[] Shown => [.. World.FindAll<BubbleTip>().OrderBy(t => t.targetPosY).Select(t => (t.tipText.Text, t.rectTransform.AnchoredPosition.Y))];

    [Fact]
    public void Only_the_newest_four_stay_and_the_newest_is_lowest()
    {
        foreach (var text in "abcde") Ui.ShowMessage(text.ToString());
        Assert.Equal(5, Shown.Length);
        World.RunFor(.4);
        // The newest rests at 120 and each older one 40 higher; a, the fifth, is gone.
        Assert.Equal([("e", 120), ("d", 160), ("c", 200), ("b", 240)], Shown);
    }

    [Fact]
    public void The_latest_duration_holds_for_all()
    {
        Ui.ShowMessage("a");
        World.RunFor(1);
        Ui.ShowMessage("b", duration: 3);
        World.RunFor(2);
        // a is three seconds old here and stays because b's duration holds for it too.
        Assert.Equal(["b", "a"], Shown.Select(s => s.Item1));
        Ui.ShowMessage("c", duration: .5f);
        World.RunFor(.4);
        Assert.Equal(["c"], Shown.Select(s => s.Item1));
    }

    [Fact]
    public void Toasts_that_went_with_their_canvas_are_made_anew()
    {
        Ui.ShowMessage("a", duration: .1f);
        World.RunFor(.5);
        Ui.ShowMessage("b");
        // b goes with the canvas; c must then take the lowest place without an error.
        Ui.ClearSCanvas();
        World.RunFor(.1);
        Ui.ShowMessage("c");
        World.RunFor(.4);
        Assert.Equal([("c", 120)], Shown);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Toasts_take_the_games_texts()
    {
        Language.SetLanguageData(new() { [11] = new() { ["value_cn"] = "{0}开放" }, [12] = new() { ["value_cn"] = "{照原样}" } });
        Ui.ShowMessage(11, "5 级");
        Ui.ShowMessage(12);
        Ui.ShowMessage(LanguageValueType.分享内容标题, 6);
        // Without arguments the braces of text 12 are left alone.
        Assert.Equal(["5 级开放", "{照原样}", "6开放"], Shown.Select(s => s.Item1).Reverse());
    }
}
