/*
 * Runs reward displays directly, by making the widget or starting its routine, and looks at them
 * at chosen moments. The waits are part of the checks: many assertions hold only between two steps
 * of an animation.
 */
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

/// <summary>Prize shows that no play reaches.</summary>
public sealed class PrizeShowTests : ScreenTest
{
    /// <summary>
    /// Show has to leave the chest visible but shut, with its animation between .6 and .8 even
    /// after three seconds. Open then takes it past .9 and switches the effect on.
    /// </summary>
    [Fact]
    public void A_chest_can_drop_in_shut_and_open_later()
    {
        var chest = Make<BoxSkeletonAnim>("ui", "kit", "chest-rig");
        chest.Load("3");
        chest.Hidden();
        chest.StartRoutine(chest.Show());
        World.RunFor(3);
        var drop = chest.skeleton.Playing(0)!;
        Assert.InRange(drop.Time, .6, .8);
        Assert.True(chest.skeleton.Transform.LocalScale.X > 0 && !chest.openEff.Active);

        chest.StartRoutine(chest.Open());
        World.RunFor(.2);
        Assert.True(chest.skeleton.Playing(0)!.Time > .9 && chest.openEff.Active);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_shaken_prize_is_announced_before_it_shows()
    {
        var turntable = Ui.Open<TurntablePanel>()!;
        // The panel is looked up among inactive objects too, as it need not be showing yet.
        var (panel, rewarded) = (turntable.Object.FindBelow<ADActivityPanel>(inactiveToo: true)!, 0);
        panel.Rewarded += () => rewarded++;
        turntable.StartRoutine(panel.EggTask(new() { ["coin"] = 50 }, 3));
        // After one second only the announcement is up. The reward follows during the next, so a
        // change in the timing of EggTask shows here.
        World.RunFor(1);
        Assert.Contains(World.FindAll<Label>(), label => label.Text.StartsWith("恭喜你摇到了紫色奖励", StringComparison.Ordinal));
        Assert.Equal(0, rewarded);
        World.RunFor(1);
        Assert.Equal(1, rewarded);
        Assert.Contains(PrizeTipManager.current!.Object.FindAllBelow<Label>(), label => label.Text.Contains("50"));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Each card's name must lie in sight after three seconds. The message gives tier and card, so
    /// a failure tells which text has no room.
    /// </summary>
    [Fact]
    public void Every_tier_has_room_for_all_that_it_unlocks()
    {
        foreach (var tier in GamePara.duanweiunlocklist!.Select(static row => row.GetVal("jiewei", 0)).Where(static tier => tier > 0))
        {
            var news = Ui.Open<RAWidgetUnLockInfoDialog>()!;
            news.ShowCards(tier);
            World.RunFor(3);
            foreach (var card in news.Object.FindAllBelow<RankSkillItem>())
                Assert.True(new GuideTarget(card.skillName.Transform).IsInSight, $"{tier}: {card.skillName.Text}");
            // Gone at once, so that the next tier opens on a clear screen.
            news.Object.DestroyNow();
        }
    }

    /// <summary>
    /// The award is written as id and count. A click on its tile must open the dialog with heroes
    /// in it, not an empty one.
    /// </summary>
    [Fact]
    public void The_hero_token_previews_the_heroes_to_choose_from()
    {
        var tile = Make<AwardTemp>("ui", "kit", "award");
        tile.Load("1001000,1");
        World.RunFor(.1);
        new PointerScript().Click(tile.Object);
        World.RunFor(1);
        Assert.NotEmpty(World.Find<OptionalDialog>()!.Object.FindAllBelow<SelectUnLockheroBtn>());
        Assert.Empty(Errors);
    }
}
