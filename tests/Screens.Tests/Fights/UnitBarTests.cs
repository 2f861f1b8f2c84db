/*
 * Checks the bars over units in a fight: extra bars stacked by layer, the segmented health bar and
 * a standalone bar tied to one unit. Each test starts a fight, adds bars through the manager below
 * Left or from a template, lets time play and then reads positions, widths and texts from the
 * scene.
 */
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class UnitBarTests : FightTest
{
    static NFProgressBarManager Bars => Left.Object.FindBelow<NFProgressBarManager>()!;

    /// <summary>
    /// The two functions give the maximum, 2, and the current value, 1, so each bar made here is
    /// half full.
    /// </summary>
    static NFBaseSliderUI? Add(int layer, ProgressBarType type, string name = "", Func<bool>? shown = null) =>
        Bars.Add(layer, type, name, () => 2, () => 1, shown);

    /// <summary>
    /// A width is the span between the anchors, a share of the parent, rounded because the expected
    /// values are compared exactly.
    /// </summary>
    static float[] Widths(Component bar, string part) => [.. bar.Object.FindAllBelow<UiRect>()
        .Where(rect => rect.Name.StartsWith(part)).Select(rect => MathF.Round(rect.AnchorMax.X - rect.AnchorMin.X, 2))];

    /// <summary>
    /// Visible bars lie 6 apart: layer 10 at 6 and layer 100 at 12. Layer 50 is hidden by its
    /// function and takes no room, and a second bar in layer 10 is refused with null.
    /// </summary>
    [Fact]
    public void Extra_bars_stack_by_layer_without_gaps_and_end_with_the_unit()
    {
        Start();
        var top = Add(100, ProgressBarType.英雄爆气条)!;
        Add(50, ProgressBarType.爆炸球怒气条, shown: () => false);
        var lowest = Add(10, ProgressBarType.自定义颜色条)!;
        Assert.Null(Add(10, ProgressBarType.英雄自定义颜色条));
        Play(.2);
        var anchor = Bars.GetDefaultBar()!.Transform.LocalPosition;
        Assert.Equal(6, lowest.Transform.LocalPosition.Y - anchor.Y, .01f);
        Assert.Equal(12, top.Transform.LocalPosition.Y - anchor.Y, .01f);
        Assert.Equal(.5f, ((NFDefaultSliderUI)top).slider.Value);

        // Bars searches below Left at each call, so the manager is fetched before Left is
        // destroyed.
        var bars = Bars;
        Left.MyDestroy(NFDestroyEvent.OfItself(Left));
        Play(.1);
        Assert.Null(bars.GetDefaultBar());
        Assert.True(top.Destroyed);
    }

    [Fact]
    public void A_missing_bar_is_one_log_line()
    {
        Start();
        Assert.Null(Add(1, ProgressBarType.无血条));
        Assert.Null(Add(2, ProgressBarType.无血条));
        Assert.Contains("找不到进度条", Assert.Single(Errors));
    }

    /// <summary>
    /// Health is spread over the stars left, 3 less starsLost: .8 of 3 stars makes 2.4, so two full
    /// segments and one of .4.
    /// </summary>
    [Theory]
    [InlineData(.5f, 0, new[] { 1, .5f })]
    [InlineData(.8f, 0, new[] { 1, 1, .4f })]
    [InlineData(1, 2, new[] { 1f })]
    public void The_segmented_bar_shows_a_segment_a_star(float health, int starsLost, float[] widths)
    {
        Start();
        var bar = Assets.Load<Template>("hpslider", "hpslider", "RoleStarsHpSlider")!.Create(NFCamera.current!.canvas!.Object).Get<RoleHpBar>()!;
        bar.SetMaxFunc(() => 1);
        bar.SetCurrentFunc(() => health);
        bar.SetVisable(null);
        bar.Init(Left);
        bar.SetData(new object[] { "hpStart", starsLost });
        Play(.1);
        Assert.Equal(widths, Widths(bar, "hpValueTrans"));
        Assert.Equal($"{3 - starsLost}", bar.starText.Text);

        // The replacement, 1 of 4, pushes out the health segments.
        bar.AddReplace(5, () => 4, () => 1);
        Play(.1);
        Assert.Empty(Widths(bar, "hpValueTrans"));
        Assert.Equal([.25f], Widths(bar, "replaceValueTrans"));
    }

    [Fact]
    public void A_standalone_bar_follows_its_units_health_and_life()
    {
        Start();
        var tempGo = Assets.Load<Template>("hpslider", "hpslider", "StandaloneHpSlider")!;
        var sprite = Bars.GetDefaultBar()!.Get<RoleHpBar>()!.hpSprites[0];
        var slider = new SceneObject("bar", Right.Object).Add(new NFNewHpSlider { tempGo = tempGo, hpSprites = [sprite, sprite, sprite] });
        PlayUntil(() => slider.go is not null);
        Right.hp = Right.maxHp / 2;
        Play(.1);
        var picture = slider.go!;
        var parts = picture.FindAllBelow<UiRect>().ToLookup(part => part.Name, part => part.SizeDelta.X);
        Assert.Equal(47, parts["HpSlider"].Single(), .01f);
        Assert.InRange(parts["fill"].Single(), 90, 93.9f);
        Right.MyDestroy(NFDestroyEvent.OfItself(Right));
        Play(.1);
        Assert.True(picture.Destroyed);
    }
}
