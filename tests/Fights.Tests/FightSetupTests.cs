/*
 * Checks what the entry points of LoadingConfig write into the setup record, and that a fight
 * begun from it loads, is refused, ends and can be followed by another. Some tests read the record
 * directly; others wait with HeadlessFight.Join or PlayUntil until castles and heroes exist.
 * Player and the tables of GamePara are shared and outlast a fight, so the rows that tests add to
 * those tables are removed again.
 */
using System.Collections;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class FightSetupTests : FightTest
{
    /// <summary>
    /// Runs before each test, as xUnit makes a new instance for each. Methods that build a setup
    /// for the current player then find him as the left user.
    /// </summary>
    public FightSetupTests() => Player.userId = Duelist.LeftUserId;

    [Fact]
    public void The_practice_fight_sets_the_player_against_a_copy_of_his_castle()
    {
        // He has just watched somebody else's duel.
        (Player.isWatch, Player.watchUserId) = (true, 77);
        var data = LoadingConfig.TrainingGround(GamePara.FIGHT_TYPE_SINGLE, startFight: true);
        HeadlessFight.Join();

        var deck = Player.GetCurrentRoleSkillsData()!.Split(',');
        // The range 1..4 takes entries 1, 2 and 3: from 0,11,12,13,14 it would give 11,12,13. The
        // first entry of the deck is not part of originalskills.
        Assert.Equal(string.Join(',', deck[1..4]), data.formations[Player.userId].originalskills);
        Assert.Equal((false, true), (Left.isAI, Right.isAI));
        // Compares the number of parts only, not their places.
        Assert.Equal(Player.GetPlayedCastleData(WidgetEntranceType.正常界面)!.Count, PlacedPart.ParseLayout(RightCastle.GetCurrentCastleJson())!.Count);
        Assert.NotNull(GameWidget.instance);
        Assert.Null(LoadingWidget.instance);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_standalone_fight_ends_when_its_time_is_up()
    {
        Start(type: GamePara.FIGHT_TYPE_TESTING);
        // Speeds the fight's clock up, so that its whole time limit passes within the two seconds
        // allowed below.
        FrameSync.current!.newGuiderTimeScale = 100;
        PlayUntil(() => Fight.fightEnd, 2);
        // 2 is the result when time runs out, apart from 1 for a win and 0 for a defeat.
        Assert.Equal(2, Fight.Result!["isWin"]);
    }

    [Fact]
    public void One_seed_gives_the_same_fight_twice_and_fights_leave_nothing_behind()
    {
        // The runs are compared as text, so the order of the units counts as well as their health
        // and places.
        var (first, second) = (Run(), Run());
        Assert.Equal(first, second);
        Assert.Empty(Errors);

        static string Run()
        {
            var castle = Castle("7013@5,0 7007@5,2 7013@6,0 7010@6,2 7002@7,0 7002@7,1 7009@7,2");
            // The castles are the same but the heroes differ. Only the fixed seed makes the two
            // runs comparable, as anything drawn at random must come out alike.
            Start(new(100005, Castle: castle), new(100009, Castle: castle), seed: 7, GamePara.FIGHT_TYPE_SINGLE);
            Play(20);
            var units = World.FindAll<NFHarmableUnit>().Select(unit => $"{unit.templateId} {unit.id} {unit.hp} {unit.Transform.Position}");
            // Counts inactive units too: if the first fight left any behind, the second run's
            // number would be higher.
            return $"{World.FindAll<NFUnit>(inactiveToo: true).Count}\n{string.Join('\n', units)}";
        }
    }

    [Theory]
    [InlineData("skill 12345")]
    [InlineData("hero skin 99")]
    [InlineData("pedestal skin 5")]
    [InlineData("castle map Moon")]
    [InlineData("unit YP_Nothing")]
    [InlineData("layout")]
    public void What_the_fight_can_do_without_is_named_once_and_left_out(string unknown)
    {
        // The case text both chooses what is wrong with the setup and is what the error must
        // contain: "skill 12345" puts card 12345 into the deck, and the message has to name it.
        var data = Duelist.Setup(new(Deck: unknown.StartsWith("skill") ? "0,12345,20055" : "0") { Skin = unknown.StartsWith("hero") ? 99 : 0 }, new());
        if (unknown.StartsWith("pedestal")) data.castleR.skin = 5;
        if (unknown.StartsWith("castle")) data.castleR.mode = "Moon";
        if (unknown.StartsWith("unit")) data.units.Add("YP_Nothing");
        // JSON that breaks off after its first brace, so that reading the layout fails.
        if (unknown == "layout") data.castleR.test_com = "[{";
        HeadlessFight.Start(data, show: false);

        // Single demands one error in all, so the same unknown thing may not be reported again by
        // a later step.
        Assert.Contains(unknown, Assert.Single(Errors));
        Assert.Equal(2, Fight.allRoles.Count);
    }

    [Fact]
    public void A_fight_with_an_unknown_hero_is_refused_before_anything_is_loaded()
    {
        Assert.False(LoadingConfig.StartFight(Duelist.Setup(new(), new(Hero: 5))));
        // Leaves time for a load that was begun in spite of the refusal to show itself as the
        // active scene.
        Play(1);
        Assert.Contains("hero 5", Assert.Single(Errors));
        Assert.Equal("", Scenes.Active);
    }

    [Fact]
    public void A_fight_that_fails_to_start_leads_home()
    {
        // Unlike an unknown hero, a missing player id is not refused here but fails during
        // loading. The game then has to leave the loading screen and arrive at home, or the player
        // would be stuck.
        LoadingConfig.StartFight(Duelist.Setup(new(), new(), playerId: 0));
        PlayUntil(() => Scenes.Active == LoadingWidget.HomeScene && LoadingWidget.instance is null);
        Assert.Contains(Errors, error => error.Contains("无法确定主机id"));
    }

    [Fact]
    public void On_the_world_map_cities_are_stacked_and_the_next_fight_has_its_own_grid_again()
    {
        // Three city ids are given, yet only two computer users come out, -1 and -2.
        var camp = GamePara.bigmap_monsterHts[-1] = new() { ["level"] = 7, ["cityid"] = "102,99,103", ["powerup"] = "0,0", ["buff"] = "0,0" };
        Assert.True(LoadingConfig.BigMap_Monster(-1));
        // The row can go before Join, since the setup has already been built from it. The level is
        // compared later through the kept reference camp.
        GamePara.bigmap_monsterHts.Remove(-1);
        HeadlessFight.Join();

        var data = Player.fightData!;
        Assert.Equal([-1, -2], data.npcIds);
        Assert.Equal(["159,2,2", "161,4,8"], data.baseData.GetValList<string>("aiNpcDatas"));
        Assert.All(data.userSkills[-2], skill => Assert.Equal(3, skill.skilllv));
        Assert.Equal((int)camp["level"]!, PartAt(RightCastle, 1, 0)!.unitLevel);
        Assert.Null(Fight.teamR.down);
        Assert.Empty(Errors);

        // The world map fight used a grid of its own. An ordinary fight right after it shows that
        // the number of rows, the second dimension, is back at CastleRows.
        Start();
        Assert.Equal(GamePara.CastleRows, LeftCastle.nStagePages.GetLength(1));
    }

    [Fact]
    public void The_castle_challenge_preloads_its_cards_and_waves_and_has_no_energy_boxes()
    {
        LoadingConfig.CastleCoreFight(1, [7007, 7007, 5], selfCastleLevel: 2, "20055,1|6");
        var data = Player.fightData!;
        // The list keeps duplicates: YP_02080 is in it twice. Whoever changes the preloading must
        // not expect a set.
        Assert.Equal(["YP_02080", "YP_02080", "YP_Stage504", "YP_CastleCore", "YP_CastleCore_Enemy_2"], data.units);
        Assert.Equal(["20055", "99001"], data.skills);
        Assert.Equal((false, true), (GamePara.HasEnergyBox(data.type), GamePara.HasEnergyBox(GamePara.FIGHT_TYPE_SINGLE)));

        PlayUntil(() => NFFight.current is { isStarted: true });
        // This fight brings its own grid of 15 rows and has no supports at all.
        Assert.Equal((15, 0), (LeftCastle.nStagePages.GetLength(1), LeftCastle.supports.Count));
    }

    [Fact]
    public void In_a_raid_the_boss_takes_the_place_of_the_computer_users()
    {
        var data = Duelist.Setup(new(), new(Castle: Castle("7000@5,0")), GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
        data.baseData = new() { ["dcpve"] = new Hashtable { ["bossid"] = 2, ["castleid"] = 1, ["castlelevel"] = 4 } };
        LoadingConfig.DoubleCooperationData(data);

        // The computer user that Setup made must be gone, leaving the left player alone in idList.
        Assert.Equal([Duelist.LeftUserId], data.idList);
        // The unit is looked up, not named after the number: bossid 2 leads to YP_Boss_1.
        Assert.Equal(["YP_Boss_1", "Range_00048"], data.units);
        Assert.Contains("99901", data.skills);
        Assert.All(data.castleL.com_tb, part => Assert.Equal(2, part.comlv));
        // The setup gave the right side a part at 5,0, so the empty layout shows that it was
        // cleared.
        Assert.Equal("[]", data.castleR.test_com);
    }

    [Fact]
    public void A_guild_war_finds_the_defender_as_he_was_left()
    {
        // The full castle has parts in columns 5 and 6, while lastcastle lists only the one in
        // column 6. That remainder has to replace the full layout.
        var table = Duelist.Setup(new(), new(Castle: Castle("7000@5,0 7000@6,0"))).ToHt();
        (table["lastcastle"], table["lasthp"], table["laststar"]) = ("""[{"x":6,"y":0,"id":7000}]""", .5f, 2);
        // After a duel in the guild, whose result comes late.
        (Player.matchType, Player.roomId) = (GamePara.FIGHT_TYPE_GPVSFP, 20_000);
        LoadingConfig.UnionWar(table);
        HeadlessFight.Join();
        // Delivers the result of the earlier duel, under its room id, to the fight now running. It
        // must not end this one.
        Fight.MyStop(new() { [NFFight.RoomIdKey] = 20_000 });

        Assert.Equal((GamePara.FIGHT_TYPE_UnionWar, false), (Player.matchType, Fight.fightEnd));
        Assert.Equal(table["lastcastle"], RightCastle.GetCurrentCastleJson());
        Assert.Equal((.5f, 6), (Right.hp / Right.maxHp, Player.fightData!.formations[Duelist.RightUserId].nandu));
    }

    [Fact]
    public void Every_training_level_gives_a_setup_that_can_be_fought()
    {
        foreach (var level in GamePara.tutorialHashtableBaseConfig.Values)
        {
            var data = LoadingConfig.NoviceTrainingSessionData(level.GetVal("roleid", 0), level.GetVal("levelid", 0));
            // Only acceptance is checked here; the loop goes on without waiting for the level to
            // load.
            Assert.True(LoadingConfig.StartFight(data));
            Assert.All(data.castleL.com_tb.Concat(data.castleR.com_tb), part => Assert.Equal(1, part.comlv));
        }
        GamePara.tutorialHashtableConfig["100005_1"] = new() { ["selffissionskills"] = "1,2,3" };
        // The row's 1,2,3 comes out as 0,20032,3: the first two are replaced by card ids and the
        // third stays as it is.
        Assert.Equal("0,20032,3", LoadingConfig.NoviceTrainingSessionData(100005, 1).formations[Player.userId].skills);
        GamePara.tutorialHashtableConfig.Remove("100005_1");
        // Hero 1 has no level 2, and the message has to name both numbers so that the missing row
        // can be found.
        Assert.Equal("请填写英雄1的第2关的战斗配置信息", Assert.Throws<QelException>(() => LoadingConfig.NoviceTrainingSessionData(1, 2)).Message);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_setup_record_decides_about_a_beginners_battlement(bool given)
    {
        Player.GetUser()["weiwang"] = Player.GetUser()["maxweiwang"] = 0;
        var data = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_1V1);
        if (given) data.otherData[NFMap.BattlementKey] = true;
        // Kept from before the start, to show that the layout in the record stays the same whether
        // or not the battlement is built.
        var castle = data.castleL.test_com;
        LoadingConfig.StartFight(data);
        PlayUntil(() => NFFight.current is { isStarted: true });

        // The battlement YP_07003 stands among the parts exactly when the record carried the key,
        // although the player's standing is zero in both cases.
        Assert.Equal((castle, given), (data.castleL.test_com, Fight.teamL.stages.Any(stage => stage.templateId == "YP_07003")));
    }
}
