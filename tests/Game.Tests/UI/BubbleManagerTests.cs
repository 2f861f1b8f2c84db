using Keepfall.Tests;

namespace Keepfall.Game.Tests;

public sealed class BubbleManagerTests : UiTest
{
    readonly ZUITool ui;

    public BubbleManagerTests()
    {
        var toast = Make("toast", 320, 44);
        var text = Make("tipText", 300, 40, toast).Add<Text>();
        ui = Canvas.Object.Add<ZUITool>();
        ui.message = toast.Add(new BubbleTip { canvasGroup = toast.Add<CanvasGroup>(), tipText = text });
        toast.Active = false;
        World.RunFrame(.02);
    }

    (string, float)[] Shown => [.. World.FindAll<BubbleTip>().OrderBy(t => t.targetPosY).Select(t => (t.tipText.Text, t.rectTransform.AnchoredPosition.Y))];

    [Fact]
    public void Only_the_newest_four_stay_and_the_newest_is_lowest()
    {
        foreach (var text in "abcde") ui.ShowMessage(text.ToString());
        Assert.Equal(5, Shown.Length);
        World.RunFor(.4);
        Assert.Equal([("e", 120), ("d", 160), ("c", 200), ("b", 240)], Shown);
    }

    [Fact]
    public void The_latest_duration_holds_for_all()
    {
        ui.ShowMessage("a");
        World.RunFor(1);
        ui.ShowMessage("b", duration: 3);
        World.RunFor(2);
        Assert.Equal(["b", "a"], Shown.Select(s => s.Item1));
        ui.ShowMessage("c", duration: .5f);
        World.RunFor(.4);
        Assert.Equal(["c"], Shown.Select(s => s.Item1));
    }

    [Fact]
    public void Toasts_that_went_with_their_canvas_are_made_anew()
    {
        ui.ShowMessage("a", duration: .1f);
        World.RunFor(.5);
        ui.ShowMessage("b");
        ui.ClearSCanvas(keep: ui.message!.Object);
        World.RunFor(.1);
        ui.ShowMessage("c");
        World.RunFor(.4);
        Assert.Equal([("c", 120)], Shown);
        Assert.Empty(Errors);
    }
}
