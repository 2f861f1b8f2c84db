/*
 * Tests the loading of a player's data from login to logout: a clean load, refused, malformed or
 * missing answers, and the clearing of state between players. The local server answers from the
 * account unless Answers holds a replacement for a call, where null means no reply. StartFullLoad
 * sets up a player for whom every call is made, and SpoilEachCall repeats that load with one bad
 * answer at a time. RunUntil moves the game on until the load has ended or a question is on the
 * screen.
 */
using System.Collections;
using Keepfall.LocalServer;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class LoadingTests : PlayerTest
{
    [Fact]
    public void A_new_player_loads_without_an_error_and_with_nothing_to_do()
    {
        LogIn();
        Assert.Empty(Errors);
        Assert.Equal(("ann", 1000, 1, 100005), (Player.GetUser()["name"], Player.GetUserField(UserDataFieldType.金币), Player.heroGrade, Player.GetPlayedHero()));
        Assert.Equal(("0,80021,20032,0,20010", 10, 179000),
            (Player.GetCurrentRoleSkillsData(), Player.GetPlayedCastleData(0)!.Count, Player.GetPlayedCastleSkin()));
        Assert.Equal((10, 5001, 4001), (Player.GetAllRoles()!.Count, Player.currentTitleData["id"], Player.currentFrameData!["id"]));
        // What is true for every newcomer at noon; the locks of these systems hide the dots.
        RedPointModuleType[] unvisited =
        [
            RedPointModuleType.未加入公国红点, RedPointModuleType.日常任务任务奖励, RedPointModuleType.战令红点, RedPointModuleType.排行榜红点,
            RedPointModuleType.英雄挑战红点, RedPointModuleType.段位每日奖励红点, RedPointModuleType.七日签到红点, RedPointModuleType.好礼放送红点,
            RedPointModuleType.体力好礼红点, RedPointModuleType.每日特惠商城红点,
        ];
        // The raw tests report these dots as due, while the next check finds none of them shown,
        // because their systems are still locked.
        Assert.Equal(unvisited, from test in ZUserData.redPointTests where test.Value(Player) select test.Key);
        Assert.DoesNotContain(unvisited, JRedPointTools.GetRedPointModule);
        Assert.Empty(Player.GetUnlock());
    }

    [Fact]
    public void With_every_condition_met_the_load_sends_all_its_calls_and_the_server_answers_each()
    {
        StartFullLoad();
        RunUntil(() => Player.loadDataTask2Complete);
        Assert.Empty(Errors);
        // 58 loaders, the five further calls of their chains and the two rankings.
        Assert.Equal((65, 5, 6), (Server.Came.Count(call => call != "Heart"), Player.currentRoomIfo!["room_id"], Player.CastleChallageEnegy));
    }

    [Fact]
    public void A_load_that_times_out_under_the_mask_leaves_only_its_feature_missing()
    {
        // Null leaves the three calls open until they time out. The login must still finish, with
        // the mask gone and other data such as the coin challenge in place.
        foreach (var call in (string[])["GetUserBigMapInfo", "RefreshShareInvite", "GetUserLunXunLibao"]) Answers[call] = null;
        LogIn();
        Assert.Equal((0, false, null), (ZWaitingMask.OPEN_COUNT, Player.BigMapInitData, Player.GetDiscountGiftBag(canNull: true)));
        Assert.NotNull(Player.GetCoinChallengeData());
    }

    /// <summary>
    /// Covers a list where a table may be expected, a refusal, a text, a number and a success
    /// without data.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 1, 2 })]
    [InlineData(1, "no")]
    [InlineData(0, "text")]
    [InlineData(0, 7)]
    [InlineData(0, null)]
    public void No_bad_answer_holds_up_the_load_or_leaves_a_mask(int code, object? value) => SpoilEachCall((code, value));

    [Fact]
    public void No_call_that_times_out_holds_up_the_load_or_leaves_a_mask() => SpoilEachCall(null);

    /// <summary>
    /// Without the roles the game can't start, so the load stops at a question. Cancelling it
    /// returns to the login scene and must also clear the load task, or the next login would meet
    /// the old one.
    /// </summary>
    [Fact]
    public void A_vital_call_that_is_never_answered_ends_in_a_question_that_leads_back_to_the_login()
    {
        Answers["GetAllRoles"] = null;
        StartLoad();
        RunUntil(() => Question is not null);
        Assert.Equal(("加载玩家数据失败", false), (Question!.contextText.Text, Player.loadDataTaskComplete));
        Question.OnClickCancel();
        RunUntil(() => LoadingWidget.LEVEL_NAME == "loginScene");
        Assert.Null(Player.loadDataTask);
    }

    [Fact]
    public void A_screen_whose_data_failed_asks_again_and_then_gives_up()
    {
        Answers["GetAllFormation"] = (1, "no");
        LogIn();
        var opened = 0;
        Ui.WaitRequestMask("skills", () => opened++, null, Player.GetFormations);
        RunUntil(() => ZWaitingMask.OPEN_COUNT == 0);
        Assert.Equal(0, opened);
        Assert.Contains("数据加载失败，请稍后重试", Toasts);
        // With the replacement gone the local server answers again, and the same request now opens
        // the screen. The earlier failure must not be remembered.
        Answers.Clear();
        Ui.WaitRequestMask("skills", () => opened++, null, Player.GetFormations);
        RunUntil(() => ZWaitingMask.OPEN_COUNT == 0);
        Assert.Equal(1, opened);
    }

    [Fact]
    public void Nothing_of_a_player_is_left_for_the_next()
    {
        Account.Grant(100003, 1);
        Account.Grant(Prize.SkillCards + 30065, 3);
        Account.Edit(player => player.Get<Standing>().AddPoints(100));
        LogIn();
        Assert.True(Player.SystemIsUnlock(SystemType.段位每日奖励));
        Player.challengeData.Add(Row(("userid", 4)));
        // These values differ from the defaults on purpose, so that the checks after the logout
        // can tell a reset from a field that was never touched.
        Player.sdkMusic = false;
        (BoxOpenWidget.isFlushData, ArenaMatchWidget.currentRoomID) = (false, 7);
        WCSystemMessage.SYSTEM_MESSAGE.Add("ann's");

        Player.BackToLoginWidget();
        Assert.Equal((true, 0, 0), (BoxOpenWidget.isFlushData, ArenaMatchWidget.currentRoomID, WCSystemMessage.SYSTEM_MESSAGE.Count));
        Assert.Equal((null, null, 0, 0, false), (Player.userInfo, Player.GetAllRoles(true), Player.userId, Player.challengeData.Count, Player.sdkMusic));
        LogIn("bob");
        // The hero granted to ann must not appear here, and her skill card must count as new again
        // for bob.
        Assert.Equal([100005], Player.GetHaveHeroIds());
        Assert.False(Player.SystemIsUnlock(SystemType.段位每日奖励));
        Assert.True(Player.IsNewTool(Prize.SkillCards + 30065));
    }

    [Fact]
    public void A_logout_ends_searches_and_shows()
    {
        new SceneObject("launcher").Add<VLaunch>().firstScene = "";
        LogIn();
        Answer("CheckMatching", null);
        LoadingConfig.OpenDialogTask(GamePara.FIGHT_TYPE_1V1, static () => { }, null, 0);
        Ui.ShowPrizeTip("1000100,50|100008,1", null);
        Frame(.05);
        Assert.NotEmpty(Ui.newAddPrize2);
        Player.BackToLoginWidget();
        // Two simulated minutes give timers left over from the match search or the prize display
        // the chance to fire. Anything they still did would show up as a toast, an error or a
        // question.
        Run(125);
        Assert.Equal((0, 0, null), (Ui.newAddPrize2.Count, Ui.havePrizeTipTask, Question));
        Assert.Empty(Toasts);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Prizes_reload_what_they_touch_once_and_together()
    {
        LogIn();
        // The hero must be on the account before the reload, since FlushData only fetches what the
        // server already holds.
        Account.Grant(100008, 1);
        var done = false;
        Player.FlushData(Prize.StrToPrizeList("1000100,5|1000200,5|100008,1|2020010,3|110028,1|11,1"), () => done = true);
        Assert.False(done);
        RunUntil(() => done);
        // The exact list proves that prizes touching the same data share one call: six prizes of
        // several kinds lead to six different calls, none of them repeated.
        Assert.Equal(["GetUserData", "GetAllRoles", "GetAllFormation", "GetUserMargeInfos", "GetAllRoleskin", "GetUserRoleSkills"], Server.Came);
        Assert.Equal("0,10100,20032,0,20010,0,0,0,0,0", Player.GetRoleSkillsData(100008));
    }

    /// <summary>
    /// Looks for the dialog anew at each use, so it turns null once the dialog has closed.
    /// </summary>
    static ZGameDialog? Question => World.Find<ZGameDialog>();

    /// <summary>The load of a player for whom no call is left out: in a guild, with chat and seven-day tasks open, and short of energy.</summary>
    void StartFullLoad()
    {
        GamePara.funcUnlockConfig[(int)SystemType.聊天]["count"] = "0";
        // TryAdd keeps an answer that is already set. SpoilEachCall relies on this, as its bad
        // answer would otherwise be replaced by the good one.
        Answers.TryAdd("GetAllChatRoom", (0, Rows(Row(("room_id", 7), ("usercount", 10)), Row(("room_id", 3), ("usercount", 200)), Row(("room_id", 5)))));
        Answers.TryAdd("GetUnionFormation", (0, Row(("id", 9))));
        Answers.TryAdd("GetUserCastlePveinfo", (0, Row(("tili", 5))));
        Connect();
        var user = Account.Call<Hashtable>("GetUserData");
        // The user row is fetched and completed before LoadData, which decides from it which calls
        // to make.
        user["seven_day_info"] = "1," + GamePara.GetServerTimeTick();
        Player.SetUser(user);
        Player.LoadData();
    }

    /// <param name="answer">Null leaves the call unanswered.</param>
    void SpoilEachCall((int Code, object? Value)? answer)
    {
        StartFullLoad();
        RunUntil(() => Player.loadDataTask2Complete);
        // The first, clean load supplies the names of the calls. They are copied to an array
        // because the list goes on growing while the loop loads again.
        foreach (var call in Server.Came.Distinct().ToArray())
        {
            Player.BackToLoginWidget();
            Answers[call] = answer;
            StartFullLoad();
            // A spoiled call either costs only its own feature, so that the load ends, or it is
            // vital and brings up the question.
            RunUntil(() => Player.loadDataTask2Complete || Question is not null);
            // The bad answer has to go before the question is confirmed, or the retry would fail
            // in the same way.
            Answers.Clear();
            Question?.OnClickAffirmBtn();
            RunUntil(() => Player.loadDataTask2Complete && Question is null);
            // The call stands on both sides only so that a failed check names the call that caused
            // it.
            Assert.Equal((call, 0, 1), (call, ZWaitingMask.OPEN_COUNT, Player.heroGrade));
        }
    }
}
