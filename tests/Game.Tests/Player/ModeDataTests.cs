/*
 * Checks how the player's data for the side modes follows the server's answers: skill slots,
 * castle and hero challenges, stamina, the big map with its buff, and the coin challenge. A test
 * plants an answer under a call's name, starts the player's request and lets virtual time run with
 * Await or Run. It then compares the player's state with the arguments that the base class
 * recorded for the call. The answer has to be planted before the request starts, because a call
 * without one goes to the server's own rules.
 */
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class ModeDataTests : PlayerTest
{
    /// <summary>
    /// xUnit creates the class anew for each case, so each starts from a fresh login. LogIn also
    /// empties Server.Came, which lets a test count its own calls from zero.
    /// </summary>
    public ModeDataTests() => LogIn();

    /// <summary>
    /// The required skills 1 and 2 belong in the second and third places, while the first place and
    /// anything after the third are kept: 9,2,1,8 becomes 9,1,2,8. In 9,7,8 they push out 7 and 8,
    /// and the single 0 grows to three places. A null means that the list is right already and
    /// nothing may be sent.
    /// </summary>
    [Theory]
    [InlineData("9,2,1,8", "9,1,2,8")]
    [InlineData("9,7,8", "9,1,2")]
    [InlineData("0", "0,1,2")]
    [InlineData("9,1,2,8", null)]
    public void Required_skills_move_into_their_slots(string carried, string? saved)
    {
        Player.SetTrophysData(Row(("jsb_conf", Row(("must_skills", "1,2"), ("formatid", 2), ("canshu", 0)))));
        Player.GetRoleFormation(100005)!["skills2"] = carried;
        // This plants code 0 with no value, which is a success. Setting Answers[call] to null
        // would instead leave the call unanswered.
        Answer("UpdateFormation", null);
        Player.SetJbsRoleMustSkill(100005);
        Run(.3);
        Assert.Equal(saved is null ? null : $"0 {saved} 100005 1", Arguments.GetValueOrDefault("UpdateFormation"));
        Assert.Equal((JBSBattleType.双倍回费, 1f), (Player.CurrentJBSBattleType, Player.JbsParameter));
    }

    [Fact]
    public void A_castle_challenge_result_without_an_answer_is_sent_once_more_after_the_next_login()
    {
        // The first sending gets no reply, so its callback reports NoReply once the wait is over
        // and the result is kept for the next login.
        const string End = "CastlePveEndFight";
        Answers[End] = null;
        var code = 0;
        Player.SendCastleResult(level: 1, stars: 3, "7007|7013", seconds: 130.5f, run: 77, (answer, _) => code = answer);
        RunUntil(() => code == QelNetManager.NoReply);
        Answer(End, Row());
        // The arguments of the first sending must go, or the wait below would end at once without
        // a second one.
        Arguments.Clear();
        StartLoad();
        RunUntil(() => Arguments.ContainsKey(End));
        Assert.Equal("1 3 7007|7013 130.5 77", Arguments[End]);
        // Gives the answer time to arrive. Only then is the kept result dropped and
        // SendKeptCastleResult has nothing to return.
        Run(1);
        Assert.Null(Player.SendKeptCastleResult());
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 2, false)]
    [InlineData(2, 1, false)]
    public void An_unlocked_hero_challenge_has_a_dot_for_a_prize_not_taken(int unlocked, int prize, bool dot)
    {
        // The level id 100008021 begins with 100008, the hero asked about below. The dot needs
        // both an unlocked value of 1 and a prize value of 1; a 2 in either place puts it out.
        Answer("GetChallengeInfo", Row(("big", Rows(unlocked)), ("small", Rows(Row(("level", 100008021), ("prize", prize))))));
        Await(Player.FlushAllChallenges());
        Assert.Equal((dot, dot), (Dot(英雄挑战红点), Player.GetHeroChallengeRed(100008)));
    }

    [Fact]
    public void A_challenge_level_needs_energy_and_a_star_and_inherits_the_cards_before_it()
    {
        // Level 3 has two stars, which opens level 4 but not level 5. The first CanFire fails for
        // want of energy, and the second, with one energy, fails on the level before it, so the
        // two toasts come in that order.
        Player.SetCastleChallageData(Row(("level", 1), ("progress", 12), ("boxs", "1"), ("guanqia", Rows(Row(("guanqia_id", 3), ("stars", 2))))));
        Player.CanFire(4);
        Player.CastleChallageEnegy = 1;
        Player.CanFire(5);
        Assert.Equal(["体力不足无法开始", "请先通过上一关"], Toasts);
        Assert.True(Player.IsTheCurrentLevelUnlocked(4, showMessage: false) && Player.HaveCanGetCastleChallageBox());
        // Level 5 has no deck of its own here and takes over that of level 4. The last three cards
        // come through as saved, while 7007 and 7013 take the first two places from 1 and 2.
        Player.SaveCastleChallageUserCard([1, 2, 7002, 7013, 7000], 4);
        Assert.Equal([7007, 7013, 7002, 7013, 7000], Player.GetCastleChallageUserCard(5));
    }

    [Fact]
    public void A_new_players_result_counts_with_the_cards_left_after_the_levels_that_lend_some()
    {
        // Changes the player on the server's side only; the client's data stays as it was at
        // login.
        Account.Edit(static player => player.Get<Keepfall.LocalServer.CastleChallenge>().Stars[3] = 1);
        Assert.Equal([7007, 7013, 7012, 7010, 7109], Player.GetCastleChallageUserCard(3));
        var deck = Player.GetCastleChallageUserCard(4);
        Assert.Equal([7007, 7013], deck);
        // The deck goes straight to the server's rules as 7007|7013. No assertion follows: the
        // test passes when the rules take this two-card deck without throwing.
        Account.Call<System.Collections.Hashtable>("CastlePveEndFight", 4, 0, deck.Join('|'), 0f, 1);
    }

    [Fact]
    public void Stamina_is_loaded_once_for_all_who_ask_and_goes_stale_at_its_next_point()
    {
        Answer("CheckExploreMapTiliBack", Row(("tili", 5), ("left_time", 3), ("map_id", 1), ("level_id", 1)));
        // Drops what the login may have loaded, so that the first request below has to ask the
        // server.
        Player.ClearExploreTiLi();
        var (first, second) = (Player.GetExploreTiLi(), Player.GetExploreTiLi());
        // While the answer is under way there is nothing to hand out, and the direct getter
        // throws. Both requests share one call: awaiting the second also fills the first, and the
        // third is complete at once.
        Assert.Throws<InvalidOperationException>(() => Player.GetExploreTiLiCatch());
        Await(second);
        Assert.Same(Player.GetExploreTiLiData(), first.data);
        Assert.True(Player.GetExploreTiLi().complate);
        Assert.Single(Server.Came);
        // The answer said three seconds to the next point. After 3.2 the stored stamina is out of
        // date, so a new request is no longer complete at once.
        Run(3.2);
        Assert.False(Player.GetExploreTiLi().complate);
    }

    [Fact]
    public void Maps_that_never_arrived_are_asked_for_again()
    {
        // Code 3 is a failure. The failed request must not be handed out again as if it were
        // loaded, or the second Await would end without the points 4 and 5.
        Answers["GetUserAllExploreMapData"] = (3, "no");
        var failed = Player.GetUserAllExploreMapData();
        Await(failed);
        Answer("GetUserAllExploreMapData", Row(("cgpoint_str", "4,5")));
        Await(Player.GetUserAllExploreMapData());
        Assert.Equal((3, "4,5"), (failed.code, Player.cgpointStr.Join(',')));
    }

    [Fact]
    public void The_big_map_tells_of_new_cells_once_and_boxes_cool_down()
    {
        var (cell, fogged) = GamePara.bigmap_latticeHts.First(row => row.Value.GetVal("startforg", 0) != 0);
        var (box, row) = GamePara.bigmap_boxHts.First();
        // The same cell is named as unlocked and trodden, and the answer is loaded twice below,
        // yet the masks may be updated only once. The entry with id -5 has neither a time nor an
        // expectation; the load just has to get past it.
        Answer("GetUserBigMapInfo", Row(("unlock_pos", Rows(fogged["totlemapid"])), ("tread_pos", Rows(fogged["totlemapid"])),
            ("unlock_box", Rows(Row(("id", box), ("time", 1000L)), Row(("id", -5))))));
        var revealed = 0;
        Player.updateMapMasks += () => revealed++;
        foreach (var _ in "ab") Await(Player.FlushBigMapDatas());
        Assert.Equal((1, true), (revealed, Player.JudgePassPos(cell)));
        // The box is ready again at its opening time plus its cooldown from the table, so 1000
        // seconds plus colddown.
        Assert.Equal(GamePara.TimeStampToTime(1000 + row.GetVal("colddown", 0)), Player.GetBigMapBoxs()![box].time);
    }

    [Fact]
    public void The_power_buff_adds_up_while_it_runs_and_starts_anew_after()
    {
        // At hour 0 the buff is 15. Six minutes later 15 and 35 more would make 65, but it stops
        // at 50. The hour still runs from the first gain: 3600 - 360 leaves about 3240 seconds. By
        // hour 2 it has run out, so -5 stands alone instead of making 45, with nearly a full hour
        // ahead.
        AtHour(0);
        Player.UpdateBigMapPowerBuff(15);
        AtHour(.1);
        Player.UpdateBigMapPowerBuff(15);
        Player.UpdateBigMapPowerBuff(35);
        Assert.Equal(50, Player.bigMap_powerBuff);
        Assert.InRange(Player.GetBigMapBuffCountTime(), 3200, 3270);
        AtHour(2);
        Player.UpdateBigMapPowerBuff(-5);
        Assert.Equal(-5, Player.bigMap_powerBuff);
        Assert.InRange(Player.GetBigMapBuffCountTime(), 3570, 3600);
    }

    [Theory]
    [InlineData(2, true, 3)]
    [InlineData(2, false, 2)]
    [InlineData(1, true, 2)]
    public void Only_a_win_at_the_top_opens_the_next_coin_challenge(int difficulty, bool won, int top)
    {
        // The highest open level is 2 and one fight is left. Winning level 2 opens level 3, while
        // losing it or winning level 1 leaves 2. The fight is used up in all three cases.
        Answer("GetCoinFightInfo", Row(("fight_max_level", 2), ("fight_num", 1)));
        Answer("GetCoinFightPrize", null);
        Await(Player.FlushCoinChallengeData());
        Await(Player.GetCoinChallengeReward((CoinChallengeWidget.CoinChallengeDiffculty)difficulty, won, 50, swept: false, 9, null));
        Assert.Equal((top, 0), (Player.GetCoinChallengeData()!["fight_max_level"], Player.GetCoinChallengeData()!["fight_num"]));
    }
}
