/*
 * Runs pushes through the connection and the real handlers in three ways. The table pairs a push
 * with a value to read afterwards, the second test lists the calls a push causes, and the third
 * sends malformed pushes and checks that later ones still count. The player, guild and answers
 * come from PushTest, and the expected values build on them. A new push is covered by adding a row
 * to the table or to the inline data.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>Each push and what it changes, by way of the real dispatch.</summary>
public class PushTableTests : PushTest
{
    /// <summary>
    /// Read takes the test as a parameter because the table is static and exists before any test
    /// object does. Expected values follow from the data in PushTest. Members 7, 8 and 9 start with
    /// positions 2, 0 and 1; giving 0 to member 7 hands his 2 to member 8, hence "0 2 1". Applicant
    /// 20 is there from the start, so status 1 for 21 makes two, while status 2 for 20, or status
    /// 3, leaves none. A KickMessage for member 8 leaves the player in his guild.
    /// </summary>
    static readonly (string Name, object? Value, Func<PushTableTests, object?> Read, object? Expected)[] changes =
    [
        ("EndFight2", 3, _ => (NFFightSave.watchEnd, NFFightSave.fightResult), (true, 3)),
        ("InviteFriendToFight", Row(("userid", 5), ("fight_type", 1)), t => t.Player.challengeData.Count, 1),
        ("InviteFriendToFight", Row(("userid", 5), ("fight_type", 3)), t => t.Ui.currentInviteWarDialog?.userId, 5),
        ("AcceptFriendToFight", Row(("room_type", "invite")), _ => LoadingConfig.Search?.Type, "FpvFp"),
        ("AcceptFriendToFight", Row(("room_type", "guild_apply")), _ => LoadingConfig.Search?.Type, "guild_apply"),
        ("AcceptFriendToFight", Row(("room_type", "boss")), _ => LoadingConfig.Search?.Type, "boss"),
        ("AcceptFriendToFight", Row(("room_type", "other")), _ => LoadingConfig.Search, null),
        ("AcceptFriendToFight", null, _ => LoadingConfig.Search, null),
        ("AcceptArenaFight", Row(("room_id", 12)), _ => (LoadingConfig.Search?.Type, LoadingConfig.Search?.Room?["room_id"]), ("leitai", 12)),
        ("notice_user_fight", Row(("room_id", 12)), _ => LoadingConfig.Search?.Type, "boss"),
        ("notice_three_fight", Row(("room_id", 12)), _ => LoadingConfig.Search?.Type, "three"),
        ("kick_boss_room_user", null, t => t.Toasts[0], "您已被踢出房间"),

        ("SetGuildPosition", Row(("memberid", Me), ("position", 0)),
            t => string.Join(' ', t.Player.GetUnionMembers().OrderBy(m => m.Key).Select(m => m.Value["position"])), "0 2 1"),
        ("SetGuildPosition", Row(("memberid", 8), ("position", 1)), _ => GamePara.union2rdNumber, 2),
        ("FlushUnionAchieve", Row(("achieve_id", 3), ("status", 1), ("level", 5)),
            t => (t.Player.GetUnionFormation()!["level"], t.Player.GetUnionAchievementData()![3]["status"]), (5, 1)),
        ("ApplyUnionCreate", Row(("userid", 21), ("status", 1)), t => t.Player.GetUnionApplyData()!.Count, 2),
        ("ApplyUnionCreate", Row(("userid", 20), ("status", 2)), t => t.Player.GetUnionApplyData()!.Count, 0),
        ("ApplyUnionCreate", Row(("status", 3)), t => t.Player.GetUnionApplyData()!.Count, 0),
        ("send_chat_world", Row(("msg", "hi"), ("type", 0)), t => t.Player.messageData[0]["msg"], "hi"),
        ("Receive", Row(("msg", "ho"), ("type", 0)), t => t.Player.messageData[0]["msg"], "ho"),
        ("CreatFightMes", Row(("name", "Bea"), ("type", 3), ("method", "CreatFightMes")),
            _ => WCSystemMessage.SYSTEM_MESSAGE[0], "<color=#D94831>Bea</color>约战"),
        ("KickMessage", 8, t => t.Player.GetIsJoinUnion(), true),

        ("FlushWarMake", Row(("warmakes", "3,40,5")), t => (t.Player.warMakeLevel, t.Player.warMakeProgress, t.Player.warMakeCoinAward), (3, 40, 5)),
        ("FlushWarMake", null, t => t.Player.warMakeLevel, -1),
        ("WarmakeTaskSendMsg", Row(("taskid", 6), ("task_type", 1), ("progress", 2)),
            t => (t.Player.GetMissionDailyTaskData(6)!["aim"], t.Player.GetMissionDailyTaskData(6)!["current_progress"]), ("打", 2)),

        ("NewStatus", Row(), t => (t.Player.newMailTip, t.Player.isNeedFlushMail, WCSystemMessage.SYSTEM_MESSAGE[0]), (true, true, "新邮件")),
        ("MailNeedRead", Row(("code", 1)), t => t.Player.newMailTip, true),
        ("MailNeedRead", Row(("code", 0)), t => t.Player.newMailTip, false),
        ("RefreshCoin", 50, t => t.Player.GetUser()["coin"], 50),
        ("RefreshGem", 60, t => t.Player.GetUser()["gem"], 60),
        ("NeedFlushChuFaLiBao", Row(), _ => JRedPointTools.GetBool("需要主动弹触发礼包"), true),
    ];

    /// <summary>
    /// Hands out the index instead of the row, as the delegates in a row cannot be serialized by
    /// the test runner; the name is there to make a failing case readable.
    /// </summary>
    public static TheoryData<int, string> Changes => new(changes.Select((change, index) => (index, change.Name)));

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_push_changes_what_it_names(int index, string name)
    {
        var (_, value, read, expected) = changes[index];
        // Rows about the guild read its members, achievements and applicants, so these are
        // requested first and given time to arrive before the push.
        Player.FlushAllUnionFormation();
        Run(0.3);
        Push(name, value);
        // Compared as text, because many values are read as object: a tuple of objects holding 5
        // and 1 is not equal to a tuple of ints, but both print as (5, 1). Two nulls are equal as
        // well.
        Assert.Equal(expected?.ToString(), read(this)?.ToString());
        Assert.Empty(Errors);
    }

    /// <summary>Many pushes only say that something else has to be fetched.</summary>
    [Theory]
    [InlineData("NeedFlushShopGiftDatas", 5, "GetShopGift GetUserLunXunLibao")]
    [InlineData("ClearCache", "1,3", "GetShopGift GetShopGift GetUserLunXunLibao GetUserLunXunLibao")]
    [InlineData("ClearCache", "4,5,6", "")]
    [InlineData("ClearCache", "2,7,8,9,10", "GetUnionFormation GetUserData RefreshActiveActivity RefreshShareInvite GetYiYuanRmbInfo GetKuiLeiShiTasksInfo")]
    [InlineData("GetUnlockLevel", 1, "GetChallengeInfo")]
    [InlineData("GetLevelLibao", 1, "GetUserLevelLibao")]
    [InlineData("exit_boss_room_user", 1, "GetTodayBossInfo")]
    [InlineData("RefreshNewFriendApply", 1, "GetAllApplyFriends")]
    [InlineData("DeleteFriend", 5, "GetListStatus GetAllFriends")]
    [InlineData("refuse_world_boss", null, "")]
    [InlineData("RefreshMailCount", 5, "")]
    [InlineData("FlushWarItemInfo", null, "")]
    [InlineData("OtherGiveUp", 5, "")]
    public void A_push_has_fetched_what_it_names(string name, object? value, string calls)
    {
        // As value is declared as object, null goes out as one null argument and not as an empty
        // argument list.
        Push(name, value);
        // Order and repeats count: ClearCache with 1,3 fetches the same two lists twice, and with
        // 4,5,6 it must fetch nothing.
        Assert.Equal(calls, string.Join(' ', Server.Came));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// A handler that fails on its value must cost no more than its own push. The error names the
    /// push, the connection stays open and the next pushes are handled.
    /// </summary>
    [Theory]
    [InlineData("EndFight", null)]
    [InlineData("EndFight", "text")]
    [InlineData("InviteFriendToFight", 5)]
    [InlineData("KickMessage", "me")]
    [InlineData("NoticeFriendChat", "text")]
    [InlineData("NeedFlushAchieve", new object[0])]
    [InlineData("NeedFlushTask", null)]
    [InlineData("RefreshCoin", "many")]
    public void A_malformed_push_is_logged_by_its_name_and_the_next_one_counts(string name, object? value)
    {
        Push(name, value);
        // Two numbers where the handler needs three: a second failure, after which warMakeLevel
        // must still be -1, so no part of a bad value is taken over.
        Push("FlushWarMake", Row(("warmakes", "3,40")));
        // A good push after two bad ones; its 50 must arrive even in the case where the first
        // RefreshCoin carried text.
        Push("RefreshCoin", 50);
        Assert.Equal(2, Errors.Count);
        Assert.Contains(name, Errors[0]);
        Assert.Contains("FlushWarMake", Errors[1]);
        Assert.Equal((50, 0, -1), (Player.GetUser()["coin"], Player.challengeData.Count, Player.warMakeLevel));
        Assert.False(Manager.closed);
    }
}
