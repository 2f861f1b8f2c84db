/*
 * Covers the data that belongs to the whole account: red dots, skill sets, system unlocks, keys,
 * chests, counters, ranking messages, power and stories. The tests log in by themselves, because
 * some must first change the player on the server's side through Account.Edit or plant answers
 * that the login will read. After that they act through Player and compare its state, the calls in
 * Server.Came or what the screen shows. Values written into Player.GetUser() change the client's
 * copy only, so the next login replaces them with the server's.
 */
using System.Collections;
using Keepfall.LocalServer;
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class PlayerDataTests : PlayerTest
{
    const int Archer = 100005;

    [Fact]
    public void Dots_come_when_something_can_be_done_and_go_when_it_is()
    {
        // Granted before the login, so that the client loads these items with the rest and can
        // work out its first dots from them.
        Account.Edit(player => player.Inventory.Grant(Prizes.Parse("1000160,10|1000180,40|7001,10|2080021,50")));
        LogIn();
        Assert.Equal([战塔界面红点, 组件界面红点, 英雄界面红点], Dots());

        // Each action uses up the reason for one of the three dots. Afterwards a different one is
        // lit, for a skill that can be upgraded, and the saves below leave it alone.
        Await(Player.UpdateRoleLv(Archer, null));
        Await(Player.CastleLevelUp(() => Player.SubUpGradeCastleMaterial(2)));
        Await(Player.UnlockParts(7001));
        Await(Player.FlushCastleComs());
        Assert.Equal([技能界面可升级红点], Dots());
        // Skill 20010 is left out here, so there is something to equip and the second dot comes.
        // The next save puts it in and the dot goes, although zeros remain in the first and fourth
        // places.
        Save("0,20032,0,0,80021");
        Assert.Equal([技能界面可升级红点, 技能界面可装配红点], Dots());
        Save("0,20032,20010,0,80021");
        Assert.Equal([技能界面可升级红点], Dots());
        // The count of open waiting masks has to return to 0; a mask that stayed open after one of
        // the requests would show here.
        Assert.Equal((2, 0), (Player.GetCastComLv(7001), ZWaitingMask.OPEN_COUNT));

        void Save(string deck)
        {
            // SaveSkill is a routine and not a request, so its end shows in Running and Await
            // cannot be used.
            var saving = Player.StartRoutine(Player.SaveSkill("1", deck, Archer, 0));
            RunUntil(() => !saving.Running);
        }

        // The enum's values come sorted, so the expected lists follow the enum and not the order
        // in which the dots appeared.
        static RedPointModuleType[] Dots() =>
            [.. Enum.GetValues<RedPointModuleType>().Where(dot => dot is >= 战塔界面红点 and <= 技能界面可装配红点 && JRedPointTools.GetRedPointModule(dot))];
    }

    [Fact]
    public void A_refused_skill_set_is_taken_back_and_the_tournament_has_its_own_list()
    {
        LogIn();
        // The client takes over set 9 at once, before the server has answered. The server's rules
        // refuse it, and when the answer comes the set is 1 again and the waiting mask is closed.
        var request = Player.ChangeSkillFormationId(Archer, "9");
        Assert.Equal("9", Player.GetRoleUseSkillFormationId(Archer));
        Await(request);
        Assert.Equal(("1", 0), (Player.GetRoleUseSkillFormationId(Archer), ZWaitingMask.OPEN_COUNT));

        // The last argument, 1, saves into the tournament's list. The usual deck therefore still
        // reads 0,80021,20032,0,20010 after the reload.
        Await(Player.UpdateFormation("1", "0,20010,20032,80021", Archer, 1));
        Await(Player.FlushFormations());
        Assert.Equal("0,80021,20032,0,20010", Player.GetCurrentRoleSkillsData());
        // The same getters answer for the tournament as soon as opensFor names its widget: they
        // give the deck saved above and a hero grade of 10.
        ZWidgetBase.opensFor = nameof(JBSWidget);
        Assert.Equal(("0,20010,20032,80021", 10), (Player.GetCurrentRoleSkillsData(), Player.GetHeroGrade()));
    }

    [Fact]
    public void A_system_that_opens_during_play_is_celebrated_once_and_stays_open()
    {
        LogIn();
        // A system with a threshold tells what it waits for, and one that is not offered has a
        // general text.
        Assert.Equal("威望达到100后开放城主令", Player.GetSystemUnlockInfo(SystemType.战令)["tipsStr"]);
        Assert.Equal("该功能暂未开放", Player.GetSystemUnlockInfo(SystemType.评价)["tipsStr"]);
        // Reaches the threshold of 100 during play. GetUnlock then lists the system, and of the
        // two checks only the first calls back.
        Player.GetUser()["maxweiwang"] = 100;
        Assert.Contains(SystemType.战令, Player.GetUnlock());
        var first = 0;
        for (var i = 0; i < 2; i++) Player.CheckFirstUnlock(SystemType.战令, () => first++);

        // The new login brings the user's row from the server, without the 100 set above. What was
        // opened and celebrated must therefore be remembered apart from it: the callback count
        // stays at 1 and nothing is listed as new.
        Player.BackToLoginWidget();
        LogIn();
        Assert.True(Player.SystemIsUnlock("6"));
        Player.CheckFirstUnlock(SystemType.战令, () => first++);
        Assert.Equal((1, 0), (first, Player.GetUnlock().Count));
    }

    [Theory]
    [InlineData(1, "3_1,2", true)]
    [InlineData(1, "3_1,3", false)]
    [InlineData(1, "2_1,9", true)]
    [InlineData(1, "4_1", false)]
    [InlineData(4, "0", false)]
    [InlineData(5, "2", true)]
    [InlineData(5, "3", false)]
    [InlineData(6, "100", true)]
    [InlineData(6, "312", false)]
    [InlineData(7, "0", false)]
    public void Each_rule_opens_at_its_threshold(int rule, string count, bool open)
    {
        LogIn();
        // The player stands at map 3 with two stones and at main task 3. Under rule 1, "3_1,2" is
        // met, "3_1,3" lacks a stone, "2_1,9" opens because map 2 is already behind, and map 4 is
        // not reached. Rule 5 needs a task past the number, so 2 opens and 3 does not.
        Player.exploreTiLi = Row(("max_map_id", 3), ("unlock_stone_num", 2));
        Player.SetMainTaskData(Row(("id", 3)));
        Player.systemUnlockDatas[SystemType.关卡] = Row(("unlock_type", rule), ("count", count));
        Assert.Equal(open, Player.SystemIsUnlock(SystemType.关卡));
    }

    [Fact]
    public void Keys_are_asked_for_when_the_next_is_due_until_they_are_full()
    {
        // Takes two keys away on the server's side before the login, so that the client has keys
        // to wait for.
        Account.Edit(player => player.Inventory.Pay(ItemId.Key, 2));
        LogIn();
        Answers["CheckUserUnlockKey"] = (0, Row(("unlock_key", 9), ("left_key_time", 3)));
        Player.FlushUserKey();
        RunUntil(() => Player.keyLeftTime == 3);
        // The second answer has to be in place before the clock jumps, as the jump makes the next
        // key due.
        Answers["CheckUserUnlockKey"] = (0, Row(("unlock_key", 10), ("left_key_time", 0)));
        // The computer sleeps, so its clock goes on without the game.
        GamePara.serverTimeDiff += 3;
        // Two seconds of frames are less than the three to wait, so a timer that counted frames
        // would not ask yet. The second answer has all 10 keys and no time left, which ends the
        // asking at exactly two calls.
        Run(2);
        Assert.Equal((10, 2), (Player.GetUser()["unlock_key"], Server.Came.Count(call => call == "CheckUserUnlockKey")));
    }

    /// <summary>
    /// The outcome is the list of arguments sent: the 5 passed to OpenBox, then a role. The setting
    /// "0" sends 0, "1" sends role 100005, and "1,100002" sends the role it names. An empty setting
    /// ends in the failure callback, so the caller hears back there too.
    /// </summary>
    [Theory]
    [InlineData("0", ZUserData.OpenboxMathod.rankBox, "5,0")]
    [InlineData("1", ZUserData.OpenboxMathod.rankBox, "5,100005")]
    [InlineData("1,100002", ZUserData.OpenboxMathod.rankBox, "5,100002")]
    [InlineData("", ZUserData.OpenboxMathod.rankBox, "failed")]
    [InlineData("0", ZUserData.OpenboxMathod.OpenboxByKey, "5,0")]
    public void Opening_a_chest_always_calls_back(string directed, ZUserData.OpenboxMathod source, string outcome)
    {
        LogIn();
        GamePara.pvpprize_config[11]["dingxiangtype"] = directed;
        // Replaces the whole answering function, so Answers and Arguments play no part from here
        // on. Each call gets its own arguments back under "sent".
        Server.Answer = (_, arguments) => (0, Row(("sent", string.Join(',', arguments))));
        string? came = null;
        Player.OpenBox(source, 11, prizes => came = (string?)prizes["sent"], () => came = "failed", 5);
        RunUntil(() => came is not null);
        Assert.Equal(outcome, came);
    }

    [Fact]
    public void Counters_stop_at_nothing_and_medals_split_into_levels()
    {
        LogIn();
        // Taking away 1025 coins leaves 0 and no debt. Adding to the present prestige does not
        // raise the highest prestige, which stays at 0.
        Player.SubUserField(UserDataFieldType.金币, 1025);
        Player.AddUserField(UserDataFieldType.当前威望, 100);
        Assert.Equal((0, 0), (Player.GetUserField(UserDataFieldType.金币), Player.GetMaxWeiWang()));

        // With 100 medals to a level, 250 make level 2 and 50 towards the next. At 50 levels, or
        // 5000 medals, progress ends and the surplus becomes coins: 5300 gives 300, while 9000
        // would give 4000 but stops at 1000.
        GamePara.missionWarMedalMax = 100;
        GamePara.missionWarMedalMaxLevel = 50;
        GamePara.missionWarMedalMaxCount = 5000;
        GamePara.missionFullGradeWarMedalMax = 1000;
        Assert.Equal([(2, 50, 0), (50, 0, 300), (50, 0, 1000)], ((int[])[250, 5300, 9000]).Select(total =>
        {
            Player.SetUserField(UserDataFieldType.总战令奖章, total);
            return (Player.warMakeLevel, Player.warMakeProgress, Player.warMakeCoinAward);
        }));
    }

    [Fact]
    public void A_better_place_is_told_once_and_a_new_tier_loads_its_ranking()
    {
        Account.Edit(player => player.Get<Standing>().AddPoints(150));
        // Planted before the login, which loads this list and puts the player third with 150
        // points.
        Rank(tier: 2);
        LogIn();
        GamePara.hideRankingAllServiceDay = 0;
        Assert.Equal(3, Player.Max_MainRank_ALL_RANKING);
        // 210 points pass the 200 of second place. Falling to 170 and coming back to 210 must not
        // tell of it again. The places are worked out from the list loaded at login, so none of
        // the four steps calls the server.
        foreach (var prestige in (int[])[160, 210, 170, 210]) Reach(prestige);
        Assert.Empty(Server.Came);

        // Clears the beginner's guide away if it is there and opens the main screen, where the
        // messages can appear.
        World.Find<Novice>()?.Destroy();
        Ui.OpenWidget<MainWidget>();
        Rank(tier: 3);
        Reach(310);
        // The first places of all are told in a dialog of their own.
        RunUntil(static () => World.Find<OrderUp>() is not null);
        // Only one message has been shown, although second place was reached twice.
        Assert.Equal("本服段位排名 3 → 2", string.Join('|',
            World.FindAll<RankChangeTips>().Select(static tip => $"{tip.rankName_Text.Text} {tip.lastRank_Text.Text} → {tip.currentRank_Text.Text}")));
        Assert.Equal((3, 1), (Player.Max_Rank_DAN, Player.Max_DAN_RANK_ALL_RANKING));
        Reach(300);
        Assert.Empty(Toasts);

        // Puts a single rival with 440 points into the tier's ranking, which 460 then passes. With
        // tier 4 in the next answer, the promotion comes as the only toast.
        Player.ChangeRnakData(ZUserData.RankTipsType.DanRankAll, [Entry(1, 10, 440)]);
        Rank(tier: 4);
        Reach(460);
        Assert.Equal(["恭喜你晋升到铁盾守卫"], Toasts);

        void Rank(int tier) => Answers["GetNewRankInfo"] = (0, Row(
            ("user_rank", Row(("duanwei_id", tier))),
            ("all_rank", Rows(Entry(3, Account.Id, 150), Entry(4, 7, 120), Entry(1, 8, 300), Entry(2, 9, 200)))));

        // Sets the points on the client alone, has them checked, and gives the messages a quarter
        // of a second to come up.
        void Reach(int prestige)
        {
            Player.GetUser()["weiwang"] = prestige;
            Player.CheckPlayRankTips();
            Run(.25);
        }

        static Hashtable Entry(int rank, int id, int score) => Row(("rank", rank), ("memberid", id), ("score", score));
    }

    [Fact]
    public void Power_counts_every_placed_part()
    {
        // The power can be asked for before any login and is then 4 in all.
        Assert.Equal(4, Player.GetTargetSystemPowerInfo2().all);
        LogIn();
        // The fourth part adds up the placed castle parts: 6 + 4 + 8 = 18.
        var expected = new PowerInfoData(3 * GamePara.skillPowerNumber, GamePara.rolePowerNumber, GamePara.castlePowerNumber, 6 * 1 + 2 * 2 + 2 * 4);
        Assert.Equal(expected, Player.GetTargetSystemPowerInfo2());
    }

    [Fact]
    public void Only_stories_that_are_due_are_asked_for()
    {
        LogIn();
        // Story 1 is due because 7 and 8 are unlocked. Story 2 lacks 9, story 3 waits for story 2,
        // and 4 has been seen already. Of those with type 3, the one unlocked stone is enough for
        // the number 1 of story 5 but not for the 2 of story 6.
        GamePara.pveStoryConfig = new()
        {
            [1] = Story(1, "7,8", "0"),
            [2] = Story(2, "7,9", "0"),
            [3] = Story(3, "7", "2"),
            [4] = Story(4, "7", "0"),
            [5] = Story(5, "1", "0", type: 3),
            [6] = Story(6, "2", "0", type: 3),
        };
        Player.cgpointStr.Add(4);
        var map = Row(
            ("map_id", NewPveMapData.MAP_ID), ("unlock_monster", Rows(Row(("id", 7)), Row(("id", 8)))), ("unlock_stone", new List<string> { "1_1_1" }));
        List<object?> asked = [];
        // Records the arguments of whatever call comes, so a story asked for too early would show
        // up in the list. Other calls than the story check get the map, with story 4 still marked
        // as seen.
        Server.Answer = (call, arguments) =>
        {
            asked.AddRange(arguments);
            return call == "CheckExploreMapCgPoint" ? (0, 1) : (0, Row(("level_tb_" + NewPveMapData.LEVEL_ID, Rows(map)), ("cgpoint_str", "4")));
        };
        Ui.OpenWidget<NewPveWidget>();
        Await(Player.CheckUserStory(1));
        Assert.Equal([1], asked);
        Await(Player.CheckUserStory(3));
        Assert.Equal([1, 5], asked);

        static Hashtable Story(int id, string number, string front, int type = 1) => Row(("id", id), ("type", type), ("number", number), ("front", front));
    }
}
