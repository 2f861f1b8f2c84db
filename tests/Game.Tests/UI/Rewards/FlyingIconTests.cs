/*
 * Checks the icons that fly over the screen when the player gains or spends something, both
 * through the fly panel of Ui and straight through ZUIEffect. A test starts a flight, looks for
 * the icons in World, waits, and then reads counter texts or what the callbacks noted. The length
 * of the wait decides whether the icons are still on their way or have landed.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class FlyingIconTests : UiManagerTest
{
    // The amount that a loss shows has the name of its item before it.
    public FlyingIconTests() => GameTables.Load();

    static ZUIEffect Effect => ZUIEffect.current!;

    static int Icons => World.FindAll<FrameAnimation>().Count(icon => icon.Name == "CoinEffect");

    /// <summary>Few icons for little, and never too many.</summary>
    [Theory]
    [InlineData(PrizeType.coin, 3, 3)]
    [InlineData(PrizeType.coin, 7, 7)]
    [InlineData(PrizeType.coin, 10, 5)]
    [InlineData(PrizeType.coin, 60, 10)]
    [InlineData(PrizeType.coin, 1000, 20)]
    [InlineData(PrizeType.coin, -5, 5)]
    [InlineData(PrizeType.gem, 20, 20)]
    [InlineData(PrizeType.gem, 45, 22)]
    public void Where_no_screen_counts_the_panel_does(PrizeType type, int gain, int icons)
    {
        // The record already includes the gain, so the counter starts at 2000 - gain and reaches
        // 2000 as the icons land. A gain of -5 starts it at 2005 and lets it fall.
        new SceneObject("player").Add<ZUserData>().SetUser(Row(("coin", 2000), ("gem", 2000)));
        // SampleScreen has no counter for the prize, so the panel has to show a box of its own.
        Ui.OpenWidget<SampleScreen>();
        var panel = Ui.OpenGemAndCoinFlyPanel([new(new(type, "1000100", gain))])!;
        var counter = panel.TargetOf(type)!.Value;
        Assert.Equal((icons, true, (2000 - gain).ToString()), (Icons, counter.Box!.Object.Active, counter.Text!.Text));
        Wait(1.5);
        Assert.Equal((0, "2000"), (Icons, counter.Text.Text));
        Wait(1.5);
        Assert.Empty(Errors);
        Assert.False(panel.IsLive());
    }

    /// <summary>
    /// From 10 to 25 at 4 per icon makes 15 / 4 = 3 icons, and the last reports 25, not the 22 that
    /// whole steps would reach. A step of 0 counts singly here (3 icons for 3), a step of 9 for a
    /// gain of 3 still makes one icon, and no change makes none.
    /// </summary>
    [Theory]
    [InlineData(10, 25, 4, 3)]
    [InlineData(30, 20, 3, 3)]
    [InlineData(10, 13, 0, 3)]
    [InlineData(10, 13, 9, 1)]
    [InlineData(5, 5, 1, 0)]
    public void Each_icon_brings_its_part_and_the_last_one_completes(int before, int after, int perIcon, int icons)
    {
        var box = new SceneObject("box", new UiRect(), Ui.SCanvas.Object).Rect;
        List<int> counts = [];
        var done = 0;
        Effect.AddItemEffect(ZUIEffect.AddItemType.Coin, before, after, perIcon, default, new Vector3(2, 3, 0), box, counts.Add, complete: () => done++);
        Assert.Equal(icons, Icons);
        Wait(2);
        // Without icons neither callback runs. The box has to be at its starting place again after
        // the flight.
        Assert.Equal((icons, icons > 0 ? after : 0, icons > 0 ? 1 : 0, Vector2.Zero), (counts.Count, counts.LastOrDefault(), done, box.AnchoredPosition));
    }

    [Theory]
    [InlineData(1, ZUIEffect.FlyType.Line)]
    [InlineData(2, ZUIEffect.FlyType.Curve)]
    public void Icons_burst_out_to_the_side_that_is_asked_for(int side, ZUIEffect.FlyType way)
    {
        Effect.AddItemEffect(ZUIEffect.AddItemType.Coin, 0, 12, 1, default, new(0, 4, 0), flyType: way, flydir: side);
        Wait(.35);
        var places = World.FindAll<FrameAnimation>().ConvertAll(icon => icon.Transform.Position.X);
        // Start and goal both lie at x = 0, so a shift sideways comes from flydir. The count is
        // checked too, because TrueForAll also holds for an empty list.
        Assert.True(places.Count > 6 && places.TrueForAll(x => side == 1 ? x <= .001f : x >= -.001f));
    }

    [Fact]
    public void A_single_icon_carries_its_amount_along()
    {
        var done = 0;
        Effect.AddItemEffect2(ZUIEffect.AddItemType.Chuizi, "-40", default, new(3, 2, 0), () => done++);
        Wait(.5);
        var label = World.FindAll<Text>().Find(text => text.Name == "TextShowCount")!;
        // After .5 seconds the label is still travelling and complete hasn't run. By 1.1 seconds
        // the label is gone and complete has run once.
        Assert.Equal(("材料费用-40", 0), (label.Text, done));
        Wait(.6);
        Assert.Equal((false, 1), (label.IsLive(), done));
    }
}
