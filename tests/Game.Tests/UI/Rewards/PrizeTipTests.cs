/*
 * Checks what the player sees after winning something: coins and gems that fly to the home
 * screen's counters, tips that rise, panels for heroes and skills, chests, card choices and
 * building changes. The constructor names the items, makes a player with 1100 coins and 50 gems,
 * and opens MainWidget, so each test starts from known counts. Tests hand prizes to Ui, let time
 * pass in short waits, and read the counters, Tips or the panels in World. The player's record
 * already holds a gain when it is shown, and the counter lags behind until the icons land.
 */
using System.Collections;
using System.Text.RegularExpressions;

namespace Keepfall.Game.Tests;

public sealed class PrizeTipTests : UiManagerTest
{
    const int Coins = 1000100, Gems = 1000200, Energy = 1000500, Hero = 100003, Skill = 2010201, Chest = 12;

    readonly ZUserData player;

    public PrizeTipTests()
    {
        GameTables.Load();
        player = new SceneObject("player").Add<ZUserData>();
        (int Id, string Name)[] items = [(Coins, "金币"), (Gems, "宝石"), (Energy, "活力"), (Hero, "骑士"), (Skill, "火球"), (Chest, "宝箱")];
        // The names are set after the tables are loaded, so the texts expected below rest on these
        // entries.
        foreach (var (id, name) in items) GamePara.toolConfig[id] = Row(("name", name), ("icon", "icon-coin"));
        player.SetUser(Row(("coin", 1100), ("gem", 50)));
        Ui.OpenWidget<MainWidget>();
    }

    MainWidget Home => MainWidget.instance!;

    /// <summary>
    /// Reads the tips from the bottom up, which puts the newest first, as older ones have risen.
    /// The pattern strips markup and the words 获得了, leaving for example 活力x3.
    /// </summary>
    string[] Tips => [.. World.FindAll<PrizeTipItem>().OrderBy(tip => tip.rectTransform.AnchoredPosition.Y)
        .Select(tip => Regex.Replace(tip.content.Text, "<.*?>|获得了", ""))];

    [Fact]
    public void Coins_fly_to_the_home_screen_and_count_there()
    {
        Assert.Equal("1100", Home.text_coin!.Text);
        Ui.ShowPrizeTip([new(Coins, 60), new(Coins, 40)]);
        // The record holds 1100 with the gain included, so the counter first steps back by 60 +
        // 40.
        Assert.Equal("1000", Home.text_coin.Text);
        List<int> seen = [1000];
        for (var i = 0; i < 100; i++)
        {
            // A fresh record in between changes nothing about what is on its way.
            if (i == 20) player.SetUser(player.GetUser());
            Wait(.02);
            // The pattern "is var now" always matches and just names the number. A value is kept
            // when it differs from the last one seen.
            if (int.Parse(Home.text_coin.Text) is var now && now != seen[^1]) seen.Add(now);
        }
        // The list equals its sorted self, so the counter never went backwards, not even when the
        // record was set again.
        Assert.Equal(seen.Order(), seen);
        Assert.Equal((1100, true, true), (seen[^1], seen.Count > 5, seen.TrueForAll(count => count % 10 == 0)));
        Wait(3);
        Assert.Equal((0, 0, null), (Ui.havePrizeTipTask, Ui.newAddPrize2.Count, World.Find<GemAndCoinFlyPanel>()));
    }

    [Fact]
    public void Two_gains_at_once_end_on_the_right_count()
    {
        Ui.ShowPrizeTip([new(Gems, 30)]);
        Wait(.1);
        // The record must hold the second gain before it is shown: 50 + 5 = 55. With both gains in
        // the air the counter shows 55 - 30 - 5 = 20.
        player.GetUser()["gem"] = 55;
        Ui.ShowPrizeTip([new(Gems, 5)]);
        Assert.Equal("20", Home.text_gem!.Text);
        Wait(2);
        Assert.Equal("55", Home.text_gem.Text);
    }

    [Fact]
    public void What_is_on_its_way_counts_at_once_when_the_screen_goes()
    {
        Ui.ShowPrizeTip([new(Coins, 100)]);
        Wait(.1);
        // This takes the counter away while coins are in the air. The tasks and the list of
        // pending prizes must still empty, and the shown count jumps to the full 1100.
        Home.Close();
        Wait(.1);
        Assert.Equal((0, 0, 1100), (Ui.havePrizeTipTask, Ui.newAddPrize2.Count, Ui.ShownCount(PrizeType.coin)));
    }

    [Fact]
    public void Tips_rise_one_after_the_other_and_leave()
    {
        Ui.ShowPrizeTip([.. Enumerable.Range(1, 6).Select(count => new Prize(Energy, count))]);
        Wait(.25);
        // The tips come with a pause between them, so three of the six are out by now.
        Assert.Equal(["活力x3", "活力x2", "活力x1"], Tips);
        Wait(.75);
        // After a second all six have come, but the two oldest have left again.
        Assert.Equal(["活力x6", "活力x5", "活力x4", "活力x3"], Tips);
        // The lowest tip stands at 120, with 50 between neighbours.
        Assert.Equal([120, 170, 220, 270], World.FindAll<PrizeTipItem>().Select(tip => (int)tip.rectTransform.AnchoredPosition.Y).Order());
        Wait(1.6);
        Assert.Null(PrizeTipManager.current);
    }

    [Fact]
    public void A_message_covers_no_tip()
    {
        Ui.ShowPrizeTip([new(Energy, 1)]);
        Wait(.3);
        Ui.ShowMessage("穿戴成功");
        Wait(.4);
        // A tip alone would come to rest at 120. The message takes that place and the tip moves up
        // to 160.
        Assert.Equal((120, 160), (World.Find<BubbleTip>()!.rectTransform.AnchoredPosition.Y, World.Find<PrizeTipItem>()!.rectTransform.AnchoredPosition.Y));
    }

    [Fact]
    public void Heroes_are_presented_before_anything_else_is_told()
    {
        new SceneObject("tutorial").Add<Novice>();
        player.SetMargeInfos(Row(("unlocks", new List<int>()), ("infos", new List<System.Collections.Hashtable>())));
        var told = "";
        Ui.OpenWaitingMask(name: "claim");
        Ui.ShowPrizeTip([new(Hero, 1), new(Skill, 3), new(Coins, 5)], closeMask: "claim", flushOverAction: () => told += "done");
        Wait(.5);
        // While the hero is on show there are no tips yet, and flushOverAction hasn't run.
        Assert.Equal((Hero, 0, "", false), (World.Find<GetNewHeroPanel>()!.roleId, Tips.Length, told, Ui.ContainWaitingMask("claim")));
        World.Find<GetNewHeroPanel>()!.Close();
        Wait(.3);
        // The skill's panel comes once the hero's is closed. Both must be closed before the tips
        // start, and the tips then name hero and skill too.
        World.Find<GetLegendSkillPanel>()!.Close();
        Wait(.5);
        Assert.Equal((3, "done", true), (Tips.Length, told, Ui.ContainWaitingMask("claim")));
        // A skill is new only once.
        Ui.ShowPrizeTip([new(Skill, 3)]);
        Assert.Null(World.Find<GetLegendSkillPanel>());
    }

    [Fact]
    public void Chests_open_one_after_the_other_beside_the_tips()
    {
        // The chest with 3 gems alone is marked is_up, so the screens can be told apart by both
        // values.
        Hashtable Box(int gems) => Row(("boxid", Chest), ("gem", gems), ("is_up", gems == 3 ? 1 : 0));
        Ui.OpenShowAwardWidget(Row(("boxs", Rows(Box(3), Box(4))), ("coin", 5)));
        Wait(.3);
        foreach (var gems in (int[])[3, 4])
        {
            var screen = World.Find<BoxOpenWidget>()!;
            // The next chest waits until the screen of the one before is closed.
            Assert.Equal((Chest, gems == 3, gems), (screen.boxId, screen.isUp, Assert.Single(screen.prizes).count));
            screen.Close();
            Wait(.3);
        }
        Assert.Null(World.Find<BoxOpenWidget>());
        // The gems inside the chests get no tip of their own. The coins are at the bottom because
        // they came last.
        Assert.Equal(["金币x5", "宝箱x1", "宝箱x1"], Tips);
    }

    [Fact]
    public void Cards_are_chosen_first_and_shown_with_the_rest()
    {
        Ui.OpenShowAwardWidget(Row(("choose_card", "120001,1|120002,2"), ("coin", 5)));
        foreach (var card in (string[])["120001", "120002"])
        {
            Wait(.3);
            var panel = Assert.Single(World.FindAll<CheckBuyNumPanel>());
            // The choices come one at a time in the order of the text, with the id taken from
            // before the comma. No tip shows while a choice is open.
            Assert.Equal((card, 0), (panel.data!["itemId"], Tips.Length));
            panel.Complete(Row(("gem", 7)));
        }
        Wait(.4);
        // What the two choices brought stays as two tips and isn't merged to x14.
        Assert.Equal(["宝石x7", "宝石x7", "金币x5"], Tips);
    }

    /// <summary>
    /// hold_on_prize reads as an amount and the minutes it takes: "30,60" is 30 an hour, "1,5" is
    /// 60 / 5 = 12 an hour. Level 1 has no level below it, so its changes start from 0. The wording
    /// depends on whether the value grows or falls.
    /// </summary>
    [Theory]
    [InlineData(1, "0/h 增长至 30/h, 0 增长至 500")]
    [InlineData(2, "30/h 减少至 12/h, 500 增长至 900")]
    public void Buildings_tell_what_they_bring_in_and_keep(int level, string changes)
    {
        player.targetSystemDatas = [Row(("build_type", (int)MainSystemType.Coin), ("level", level))];
        GamePara.main_coinHts = new() { [1] = Row(("hold_on_prize", "30,60"), ("limit_num", 500)), [2] = Row(("hold_on_prize", "1,5"), ("limit_num", 900)) };
        // The player has no Door among the systems, so this call adds no tip.
        Ui.YelideTipTask(MainSystemType.Door);
        Ui.YelideTipTask(MainSystemType.Coin);
        Wait(.3);
        // Sorted from the top down, the tips read oldest first, the other way round than in Tips.
        Assert.Equal(changes, string.Join(", ", World.FindAll<PrizeTipItem>().OrderByDescending(tip => tip.rectTransform.AnchoredPosition.Y)
            .Select(tip => $"{tip.contText.Text} {tip.describeSpecial.Text} {tip.contTextSpecial.Text}")));
    }
}
