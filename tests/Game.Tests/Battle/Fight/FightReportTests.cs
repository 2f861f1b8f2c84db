/*
 * Ends fights against a scripted server that notes the arguments of each call by method name and
 * replies from Answers. The constructor sets up the server before it creates the fight, then
 * listens to OnFightEnd, so result stays null until the fight hands it out. A test picks the fight
 * type, ends the fight and calls Run to let replies and waits pass; checks between two Runs pin
 * down the order of events.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>What the end of a fight tells the servers, and when it hands out the result.</summary>
public sealed class FightReportTests : PushTest
{
    readonly Dictionary<string, object?[]> sent = [];
    readonly NFFight fight;
    Hashtable? result;

    public FightReportTests()
    {
        Server.Answer = (method, arguments) =>
        {
            sent[method] = arguments;
            return (0, Answers.GetValueOrDefault(method));
        };
        Screen<QelFixedUpdateManager>().MyStart();
        fight = Screen<NFFight>();
        fight.fightDataStruct = new() { baseData = Row(("bigMap_id", 12)) };
        fight.currentTeam = fight.teamL;
        fight.OnFightEnd += table => result = table;
    }

    /// <summary>
    /// A win leaves nothing of the castle: an empty list, no health and no stars. A loss reports
    /// castleR's own layout with full health and three stars.
    /// </summary>
    [Theory]
    [InlineData(1, "[]", 0f, 0)]
    [InlineData(0, "built", 1f, 3)]
    public void A_guild_war_reports_what_is_left_and_waits_longer(int win, string castle, float health, int stars)
    {
        fight.fightType = GamePara.FIGHT_TYPE_UnionWar;
        fight.fightDataStruct!.castleR.test_com = "built";
        Answers["EndFight"] = Row(("coin", 5));
        fight.StandaloneEnd(win);
        Run(1);
        var report = (Hashtable)sent["EndFight"][0]!;
        // The default of -1 makes a missing health entry differ from a reported 0.
        Assert.Equal((win, castle, health, stars), (report["isWin"], report["lastcastle"], report.GetVal("lasthp", -1f), report["laststar"]));
        Assert.Equal(5, ClanWarWidget.prizeHs!["coin"]);
        // Report and prize are already through here, yet the result is held back until the second
        // Run.
        Assert.Null(result);
        Run(1);
        Assert.NotNull(result);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_big_map_fight_ends_after_the_reply_and_keeps_the_prize_of_a_win(int win)
    {
        fight.fightType = GamePara.FIGHT_TYPE_BIGMAP_MONSTER;
        BigMapWidget.FIGHT_RESULT = [];
        Answers["ClientNpcMonsterFight"] = Row(("coin", 5));
        fight.StandaloneEnd(win);
        Assert.Null(result);
        Run(1);
        // The 12 is the bigMap_id given in the constructor, followed by the outcome.
        Assert.Equal([12, win], sent["ClientNpcMonsterFight"][..2]);
        Assert.Equal((win, win == 1), (BigMapWidget.FIGHT_RESULT["result"], BigMapWidget.FIGHT_RESULT.ContainsKey("prize")));
        Assert.NotNull(result);
    }

    [Fact]
    public void A_failing_listener_holds_up_neither_the_others_nor_the_refresh()
    {
        fight.fightType = GamePara.FIGHT_TYPE_1V1;
        var heard = false;
        // The throwing listener is added before the one that sets heard, so a plain event call
        // would stop between them.
        fight.OnFightEnd += _ => throw new InvalidOperationException("broken screen");
        fight.OnFightEnd += _ => heard = true;
        fight.StandaloneEnd(1);
        Run(1);
        Assert.True(heard && sent.ContainsKey("GetUserData"));
        Assert.StartsWith("NFFight.OnFightEnd Error:", Assert.Single(Errors));
        Errors.Clear();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_death_the_result_is_fetched_unless_it_is_pushed_in_time(bool pushed)
    {
        fight.fightType = GamePara.FIGHT_TYPE_FPVSFP;
        Answers["ConfirmEndFight"] = Row(("isWin", 0));
        var hero = Screen<NFRole>();
        hero.Init([]);
        // The hero joins the left team, which is the fight's current team, so its death counts for
        // the own side.
        hero.MyStart(0, -300, fight.teamL, null, [], new(), new(), new());
        hero.MyDestroy(NFDestroyEvent.OfItself(hero));
        Run(5);
        Assert.False(fight.fightEnd);
        if (pushed) Push("EndFight", Row(("isWin", 1)));
        Run(20);
        // A pushed result (isWin 1) makes the request needless; without it ConfirmEndFight is
        // called and its isWin 0 counts.
        Assert.Equal((!pushed, pushed ? 1 : 0), (sent.ContainsKey("ConfirmEndFight"), result!["isWin"]));
    }
}
