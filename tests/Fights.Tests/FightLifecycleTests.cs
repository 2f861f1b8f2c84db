/*
 * Plays whole fights without a screen and checks how they open, how deaths decide them and what
 * the fight types change in health, castle parts and servants. Tests use either Start, or
 * Duelist.Setup followed by changes to the returned data and a separate start, because the data
 * has to be complete before the fight reads it. Play then lets a fixed time pass, PlayUntil waits
 * for a condition, and Kill sends a deadly blow through the ordinary harm path, so that the events
 * and shows of a real death follow.
 */
using System.Collections;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>A fight from its opening to its result.</summary>
public sealed class FightLifecycleTests : FightTest
{
    /// <summary>
    /// Each entry reads part id, column, row: 7013@5,1 stands in column 5, one row above 7000@5,0.
    /// Both sides get this same layout, so a part of one castle can be compared with the part at
    /// the same place in the other.
    /// </summary>
    static readonly Duelist walled = new(Castle: Castle("7000@5,0 7000@6,0 7000@7,0 7013@5,1 7000@6,1 7000@7,1"));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_duel_opens_with_both_heroes_in_their_castles_and_ends_with_the_death_of_one(bool playerWins)
    {
        Start(walled, walled, type: GamePara.FIGHT_TYPE_SINGLE);
        Play(1);
        foreach (var hero in Fight.allRoles)
        {
            Assert.True(hero.trans!.IsGround());
            // The part under a hero has to belong to his own side, which rules out a landing in
            // the rival's castle.
            Assert.Same(hero.team, hero.trans.stage!.team);
            Assert.False(hero.PauseRoutine || hero.FrozenState || hero.CantSkillState || hero.IgnoreTransformState);
        }
        Assert.Equal((-300, -301), (Left.id, Right.id));
        var (winner, loser) = playerWins ? (Left, Right) : (Right, Left);
        // Copied to arrays before the kill, because the parts are checked after the fight and a
        // lazy query would then see only what the teams still hold. Base parts are left out for
        // the loser, so the test says nothing about them.
        var (standing, ruined) = (winner.team!.stages.ToArray(), loser.team!.stages.Where(static stage => !stage.tags!.HasTag(NFMap.BaseTag)).ToArray());
        NFUnitInfo? killer = null;
        Hashtable? result = null;
        Fight.OnRoleDie += (_, by) => killer = by;
        Fight.OnFightEnd += table => result = table;

        Kill(loser, winner);
        // fightEnd and OnFightEnd are two moments: the flag turns true first, and the result table
        // must still be missing .75 seconds later, while the death is being shown.
        PlayUntil(() => Fight.fightEnd);
        Assert.Same(winner.GetInfo(), killer);
        Assert.Equal(NFRole.Stars, loser.hpStar);
        Play(.75);
        // The normal step is .04 seconds, as the check near the end confirms, so a smaller one
        // means that time is being slowed.
        Assert.True(QelFixedUpdateManager.deltaTime < .04f, "slow motion");
        Assert.True(World.Find<BgLoad>()!.Object.FindBelow<SpriteVisual>()!.Material!.Tint.R < .5f, "the scenery darkens");
        Assert.True(loser.Object.FindBelow<SkeletonVisual>() is { Enabled: true }, "the loser is seen falling");
        Assert.Null(result);

        PlayUntil(() => result is not null, 1);
        // isWin is told from the left side: 1 when Left wins, 0 when Right does.
        Assert.Equal((playerWins ? 1 : 0, GamePara.FIGHT_TYPE_SINGLE), (result!["isWin"], result["type"]));
        // The box score is keyed by hero id. Order sorts upwards, so Right's -301 comes before
        // Left's -300.
        Assert.Equal([-301, -300], ((Hashtable)result["boxscore"]!).Keys.Cast<int>().Order());
        // The normal step and the vanished ruins are only due once the show has run out, hence
        // three more seconds.
        Play(3);
        Assert.Equal(.04f, QelFixedUpdateManager.deltaTime);
        Assert.DoesNotContain(ruined, static stage => stage.Object.Active);
        Assert.All(standing, static stage => Assert.True(stage.Object.Active));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_hero_has_its_legend_skill_first_then_its_own_then_the_rest_of_the_deck()
    {
        // Hero level 4 and card level 2 differ so that each entry shows which one it took: 0,
        // 10201 and 30074 carry 4, while the deck's 20010 and 20032 carry 2. Joining the entries
        // into one string makes their order part of the check.
        Start(new(100001, "0,20010,20032", Level: 4) { CardLevel = 2 });
        var levels = Left.skillInfos.Select(static skill => $"{skill.id}:{skill.skillLevel}");
        Assert.Equal("0:4 10190:2 20010:2 20055:2 10201:4 30074:4 20032:2", string.Join(' ', levels));
        Assert.Equal((10201, 30074), (Left.attackInfo!.id, Left.bigSkillInfo!.id));
    }

    [Fact]
    public void A_side_of_two_has_lost_only_with_its_second_hero()
    {
        var data = Duelist.Setup(walled, walled, GamePara.FIGHT_TYPE_2V2);
        // A further computer hero needs its id among npcIds and also a user with a formation under
        // that same id. The clone keeps the two right heroes from sharing one formation object.
        data.npcIds = [.. data.npcIds, -2];
        data.Add(new() { id = -2, team = FightDataStruct.UserData.RightTeam }, data.formations[Duelist.RightUserId].Clone(), []);
        HeadlessFight.Start(data);
        var second = Fight.allRoles[2];
        Assert.Equal(Right.Transform.Position.X - 1, second.Transform.Position.X, 2);

        Kill(Right, Left);
        Play(.2);
        // One death on a side of two sets only that hero's own flag. playDied and
        // isTeamRoleAllDead must wait for the second.
        Assert.Equal((true, false, false), (Right.death, Fight.playDied, Fight.isTeamRoleAllDead));
        Kill(second, Left);
        Play(.2);
        Assert.Equal((true, true), (Fight.playDied, Fight.isTeamRoleAllDead));
    }

    [Fact]
    public void A_client_that_never_reports_holds_the_fight_up_for_ten_seconds()
    {
        var data = Duelist.Setup(new(), new());
        // With npcIds empty neither hero is run by the computer, and userId makes this client the
        // left user. The right hero then belongs to a client from which nothing ever comes.
        data.npcIds = [];
        Player.userId = Duelist.LeftUserId;
        LoadingConfig.StartFight(data);
        PlayUntil(() => NFFight.current is { showFinish: true }, 30);
        // Brackets the ten seconds from both sides: still paused 9.5 seconds after showFinish, and
        // released at most one second later.
        Play(9.5);
        Assert.True(Left.PauseRoutine);
        PlayUntil(() => Fight.isStartShowOver, 1);
        Assert.False(Left.PauseRoutine);
    }

    [Fact]
    public void A_part_above_the_playable_height_takes_part_once_it_has_fallen()
    {
        // Sixteen parts in column 5, rows 0 to 15. Row 14 is the highest one in play, so just the
        // topmost part begins outside.
        var tower = string.Join(' ', Enumerable.Range(0, 16).Select(static row => $"7000@5,{row}"));
        Start(right: new(Castle: Castle(tower)));
        var (top, below) = (PartAt(RightCastle, 5, 15)!, PartAt(RightCastle, 5, 14)!);
        Assert.Equal((true, false), (top.IgnoreHarmState, below.IgnoreHarmState));
        // Without its lowest part the column sinks by one row, which brings the top part from row
        // 15 down to row 14.
        Kill(PartAt(RightCastle, 5, 0)!, Left);
        PlayUntil(() => !top.IgnoreHarmState);
        Assert.False(top.PauseRoutine || top.tags!.HasTag(NFFight.UnsearchableTag));
    }

    [Fact]
    public void Markers_become_servants_of_their_side_and_an_empty_one_uses_up_its_id()
    {
        Start();
        // The gate guns have taken the ids -1000 and -1001.
        Fight.map!.addPieceServants.Clear();
        // Emptied together with the markers, so that the lists hold nothing but what this test
        // adds.
        Fight.stageServants.Clear();
        (string, bool?, bool)[] markers = [("YP_02570", true, true), ("YP_02570", true, false), ("", false, true), ("YP_02570", null, true)];
        // Four markers, traced: the first makes -1002 for the left side; the second has
        // startCreate off and takes no id; the third has no name, so it logs the one error but
        // still uses up -1003; the fourth has no side and makes -1004 for teamM.
        foreach (var (name, left, create) in markers)
            Fight.map!.addPieceServants.Add(new SceneObject("marker").Add(new AddPieceServant { servantName = name, leftRight = left, startCreate = create }));
        Fight.AddPieceServant(Fight.fightDataStruct!);
        Assert.Equal([(-1002, Fight.teamL), (-1004, Fight.teamM)], Fight.stageServants.Select(static servant => (servant.id, servant.team!)));
        Assert.StartsWith("外挂组件:marker", Assert.Single(Errors));
    }

    [Fact]
    public void The_three_player_fight_gives_the_lone_side_its_rates()
    {
        Start(type: GamePara.FIGHT_TYPE_THREE);
        // Both sides have the same default setup, so Left's health is the measure. Current health
        // is checked beside the maximum, since raising the maximum alone would let the lone hero
        // begin wounded.
        Assert.Equal((3 * Left.maxHp, 3 * Left.maxHp), (Right.maxHp, Right.hp));
        Assert.Equal((1f, 2f), (Left.GetStatusP<float>(ENERGYCD), Right.GetStatusP<float>(ENERGYCD)));
    }

    [Fact]
    public void The_computer_side_of_a_duel_is_as_strong_as_its_formation_says()
    {
        var data = Duelist.Setup(walled, walled, GamePara.FIGHT_TYPE_1V1);
        // Set on the formation before the start, and for the right side alone, so that Left and
        // his castle remain the unscaled measure.
        data.formations[Duelist.RightUserId].npc_hp_rate = 1.5f;
        data.formations[Duelist.RightUserId].npc_attack_rate = 1.2f;
        HeadlessFight.Start(data, show: false);
        Assert.Equal(1.5f * Left.maxHp, Right.hp, 1);
        // The health rate has to reach the castle parts as well as the hero: the part at 5,0 is a
        // 7000 on both sides, so 1.5 is the only difference.
        Assert.Equal(1.5f * PartAt(LeftCastle, 5, 0)!.maxHp, PartAt(RightCastle, 5, 0)!.hp, 1);
        Assert.Equal(1.2f, Right.GetAttackRate(), 3);
    }

    [Fact]
    public void A_guild_war_defender_keeps_its_wounds()
    {
        var data = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_UnionWar);
        // lasthp is a share of full health, so .4 must come back as hp / maxHp. laststar 1 comes
        // back as hpStar 2.
        data.otherData["lastData"] = new Hashtable { ["lasthp"] = .4f, ["laststar"] = 1 };
        HeadlessFight.Start(data, show: false);
        Assert.Equal(.4f, Right.hp / Right.maxHp, 3);
        Assert.Equal(2, Right.hpStar);
        Assert.False(Right.AwakeningBuff!.GetP<bool>("可以爆盔神罗天征"));
    }

    [Fact]
    public void A_big_map_castle_falls_with_the_defender_on_its_core()
    {
        // The core stands in column 3 with one wall beside it in column 4. Columns 5 and 6 are
        // empty, so the wall in column 7 has no link to the core and can show how far the collapse
        // reaches.
        var data = Duelist.Setup(new(), new(Castle: Castle("7999@3,0 7000@4,0 7000@7,0")), GamePara.FIGHT_TYPE_BIGMAP_CASTLE);
        data.baseData = new() { ["aiNpcDatas"] = new[] { "0,3,2" }, ["bigMapAddRate"] = new[] { 0f, 0f }, ["maxMapLatticeY"] = 30 };
        HeadlessFight.Start(data);
        var (core, near, far) = (PartAt(RightCastle, 3, 0)!, PartAt(RightCastle, 4, 0)!.GetInfo()!, PartAt(RightCastle, 7, 0)!.GetInfo()!);
        Assert.True(Right.IgnoreHarmState);
        // The hit on the core is meant to show on the hero, so the state in which he ignores harm
        // has to be over first.
        PlayUntil(() => !Right.IgnoreHarmState);
        core.Harm(NFHarmEvent.Create(1, 1, null, 100, Left, core));
        Play(.2);
        Assert.Equal(core.maxHp, core.hp);
        // The core was hit for 100 and stays whole, while the defender loses that harm in its
        // place. The range leaves room for harm that raises it, up to double.
        Assert.InRange(core.maxHp - Right.hp, 100, 200);

        Kill(Right, Left);
        PlayUntil(() => Fight.fightEnd);
        Assert.Equal((1, true, false), (Fight.Result!["isWin"], near.destroyed, far.destroyed));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_raid_puts_both_players_into_one_castle_and_goes_on_when_one_of_them_dies()
    {
        const int Partner = 77;
        var data = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
        data.Add(new() { id = Partner, team = FightDataStruct.UserData.LeftTeam }, data.formations[Duelist.LeftUserId].Clone(), []);
        // Loads without the rest of what Start does, because this fight waits for a frame from a
        // server. The test hands that frame over itself, once isStarted is true.
        HeadlessFight.Load(data, seed: 1);
        PlayUntil(() => NFFight.current is { isStarted: true }, 30);
        // Stands in for the fight server's first frame.
        FrameSync.current!.ReciveSyncFrame([]);
        Play(3);
        Assert.Equal([Fight.teamL, Fight.teamL], Fight.allRoles.Select(static hero => hero.team));
        Assert.True(Left.trans!.IsGround());
        Assert.Equal("[]", RightCastle.GetCurrentCastleJson());
        Assert.Contains(World.FindAll<NFRangeItem>(), static item => item.templateId == "Range_00048");

        // There is no rival hero to strike the blow, so Left is named as its source as well.
        Kill(Left, Left);
        Play(1);
        Assert.Equal((true, false, false), (Left.death, Fight.isTeamRoleAllDead, Fight.fightEnd));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(GamePara.FIGHT_TYPE_SIMPLE_PVE)]
    [InlineData(GamePara.fightTypeCoinChallenge)]
    public void A_fight_against_monsters_opens_with_the_hero_landing_in_its_castle(string type)
    {
        var setup = new Duelist().Alone(type);
        // Both types start from the same lone setup but are built by different methods: the
        // monster level by LoadingConfig, the coin challenge by its own world with a difficulty.
        HeadlessFight.Start(type == GamePara.FIGHT_TYPE_SIMPLE_PVE
            ? LoadingConfig.MonsterLevel(setup, "", new())
            : CoinChallengeWorld.Choose(CoinChallengeWidget.CoinChallengeDiffculty.精英, setup));
        Play(1);
        Assert.True(Left.trans!.IsGround());
        Assert.False(Left.PauseRoutine || Left.CantSkillState);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_castle_duel_starts_once_on_bare_ground_and_leaves_no_switch_behind()
    {
        CastleDuelEntrance.StartFight();
        // Called again while the first fight is still loading. The second call must neither start
        // another fight nor disturb the first.
        CastleDuelEntrance.StartFight();
        HeadlessFight.Join();
        Assert.DoesNotContain(Fight.allRoles, static hero => hero.Object.Active);
        Assert.DoesNotContain(LeftCastle.Pages, static page => page.nullStep || page.pageUnitInfo is not null);
        // Both switches are static and outlive the fight, so a value left in them would reach the
        // next one.
        Assert.True(LoadingConfig.NewGuideResetHT is null && !Player.isQuickly);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_castle_duel_that_is_given_up_while_loading_leaves_the_next_fight_alone()
    {
        CastleDuelEntrance.StartFight();
        VLaunch.LoadLevel(LoadingWidget.HomeScene);
        // Gives whatever the abandoned start still had pending time to run before the next fight
        // begins.
        Play(5);
        Start();
        // The reverse of what a castle duel shows: heroes active and pages with nullStep. If the
        // duel's changes had lived on, both checks would fail.
        Assert.All(Fight.allRoles, static hero => Assert.True(hero.Object.Active));
        Assert.Contains(LeftCastle.Pages, static page => page.nullStep);
    }

    /// <summary>
    /// Ten times the maximum health keeps the blow deadly even if part of it is taken off: with
    /// maxHp 500 it is 5000. It goes through Harm instead of setting hp, so that OnRoleDie and the
    /// killer are reported.
    /// </summary>
    static void Kill(NFHarmableUnit target, NFUnit by) => target.Harm(NFHarmEvent.Create(1, 1, null, 10 * target.maxHp, by, target));
}
