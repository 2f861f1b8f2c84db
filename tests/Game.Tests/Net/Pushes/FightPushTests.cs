/*
 * Covers pushes about fights, invitations, arena calls and raids: when an offer may appear, and
 * what becomes of it otherwise. An offer to fight is stored in Player.challengeData and shown in a
 * dialog once nothing is in the way. A fight that is accepted leaves its data in
 * LoadingConfig.Search, which stays null when the player may not be taken out of what he is doing.
 * The raid tests follow a room through the panels of DBWidget, read by way of Room and
 * GuestIsReady.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class FightPushTests : PushTest
{
    /// <summary>
    /// Without a fight on screen the result is parked in fightStopHt. With one, the fight takes the
    /// first result, 2, and the later 3 replaces neither that nor the parked 1. Listeners hear all
    /// three, and each push in a trophy fight asks for InitTropyhGame again.
    /// </summary>
    [Fact]
    public void A_result_ends_the_fight_or_waits_for_it()
    {
        List<object?> heard = [];
        VNETProtocol.OnRecEndFight += result => heard.Add(result["n"]);
        Player.fightData = new() { type = "trophy" };
        Push("EndFight", Row(("n", 1)));
        Assert.Equal(1, Handlers.fightStopHt?["n"]);
        var fight = Screen<NFFight>();
        Push("EndFight", Row(("n", 2)));
        Push("EndFight", Row(("n", 3)));
        Assert.Equal((2, 1), (fight.Result?["n"], Handlers.fightStopHt!["n"]));
        Assert.Equal([1, 2, 3], heard);
        Assert.Equal(3, Server.Came.Count(method => method == "InitTropyhGame"));
    }

    /// <summary>
    /// The first push has no listener, so the cancel button still works and counts one click in
    /// both cases. The next push is heard, and the listener is then dropped, which is why the last
    /// push adds nothing to heard. If the heard push said true, the button is dead and clicks stays
    /// 1; if it said false, the second click counts.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void The_connection_to_a_fight_is_confirmed_once_and_with_both_players_there_is_no_way_back(bool bothCame, int clicksCounted)
    {
        var (heard, clicks) = (0, 0);
        var cancel = Screen<Button>();
        cancel.Clicked += () => clicks++;
        Screen<MatchWidget>().matchingDialog = new MatchDialog { concelMatchBtn = cancel };
        Push("ConfirmBatConn", true);
        cancel.Click();
        VNETProtocol.OnConfirmBatConn += _ => heard++;
        Push("ConfirmBatConn", bothCame);
        Push("ConfirmBatConn", true);
        cancel.Click();
        Assert.Equal((1, clicksCounted), (heard, clicks));
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("another scene", false)]
    [InlineData("a loading screen", false)]
    [InlineData("a loading fight", false)]
    [InlineData("a search", false)]
    [InlineData("a chest", false)]
    public void Offers_come_up_only_when_nothing_is_in_the_way(string obstacle, bool shows)
    {
        // The case "nothing" matches no label and leaves the lobby as it is. The offer is stored
        // in every case, so the obstacle decides only whether its dialog opens.
        switch (obstacle)
        {
            case "another scene": LoadingWidget.LEVEL_NAME = "fightScene"; break;
            case "a loading screen": Screen<LoadingWidget>(); break;
            case "a loading fight": Screen<MatchLoadingWgt>(); break;
            case "a search": Screen<MatchWidget>().Open(); break;
            case "a chest": Dialog<BoxOpenWidget>(); break;
        }
        Push("InviteFriendToFight", Row(("userid", 5)));
        Assert.Equal((1, shows), (Player.challengeData.Count, Ui.currentInviteWarDialog is not null));
    }

    [Fact]
    public void An_arena_calls_only_those_who_have_nothing_open_at_home()
    {
        World.Find<Novice>()!.Destroy();
        Ui.OpenWidget<MainWidget>();
        Run(1);
        // Anything beside the main widget on this canvas counts as open, even an object without a
        // component of its own.
        var festival = new SceneObject("festival", Ui.SCanvas.Object);
        Push("ArenaInvite", Row(("coin", 90)));
        festival.DestroyNow();
        Assert.Null(ArenaCall);
        // Unlike a resident's challenge, an arena call has to be pushed again: the one for 120
        // coins is shown, not the earlier one for 90.
        Push("ArenaInvite", Row(("coin", 120)));
        Assert.Contains("120金币", ArenaCall?.tipShowText.Text);
    }

    [Fact]
    public void A_residents_challenge_waits_until_nothing_is_open_at_home()
    {
        World.Find<Novice>()!.Destroy();
        Push("InviteFriendToFight", Row(("userid", 5), ("fight_type", 2)));
        var festival = new SceneObject("festival", Ui.SCanvas.Object);
        Ui.OpenWidget<MainWidget>();
        Run(1);
        Assert.Null(Ui.currentGetChallengeDialog);
        festival.DestroyNow();
        // No new push is sent here; the stored challenge has to come up by itself once the canvas
        // is free.
        Run(1);
        Assert.Equal(5, Ui.currentGetChallengeDialog?.userId);
    }

    [Fact]
    public void A_withdrawn_offer_makes_room_for_the_next()
    {
        foreach (var sender in new[] { 5, 6, 8 }) Push("InviteFriendToFight", Row(("userid", sender), ("fight_type", 3)));
        // Sender 6 is still waiting behind 5, so his offer goes without a toast. Withdrawing 5,
        // which is on screen, gives the toast and brings up 8, skipping 6.
        Push("CancelInviteFriend", Row(("userid", 6), ("fight_type", 3)));
        Assert.Equal((5, 0), (Ui.currentInviteWarDialog!.userId, Toasts.Length));
        Push("CancelInviteFriend", Row(("userid", 5), ("fight_type", 3)));
        Assert.Equal(8, Ui.currentInviteWarDialog.userId);
        Assert.Equal(["对方已取消约战！"], Toasts);
    }

    /// <summary>
    /// The number of characters alone does not decide the display: 玩家10001 and 住在塔上的石匠 both have
    /// seven, yet the first is shown whole at size 26 and the second is cut to four characters and
    /// two dots. The five characters of 小石匠阿布 fit whole at size 20.
    /// </summary>
    [Theory]
    [InlineData("半夜修墙", "半夜修墙", 26f)]
    [InlineData("小石匠阿布", "小石匠阿布", 20f)]
    [InlineData("玩家10001", "玩家10001", 26f)]
    [InlineData("住在塔上的石匠", "住在塔上..", 26f)]
    public void An_invitation_is_answered_once_and_stays_after_a_failure(string name, string shown, float size)
    {
        Push("InviteFriendToFight", Row(("userid", 5), ("name", name)));
        var dialog = Ui.currentInviteWarDialog!;
        Assert.Equal((shown, size), (dialog.nameLabel.Text, dialog.nameLabel.Size));
        Server.Answer = static (_, _) => (1, "对方现在不能应战");
        // Both clicks fall before any time passes, so the second comes while the first call is
        // unanswered and must not send another. The answer's code 1 is a failure, which keeps the
        // dialog and the stored offer for a new try.
        for (var click = 0; click < 2; click++) dialog.OnClickAcceptBtn();
        Run(.3);
        Assert.Equal(["AcceptFriendToFight"], Server.Came);
        Assert.Equal((dialog, 1), (Ui.currentInviteWarDialog, Player.challengeData.Count));
    }

    [Fact]
    public void Who_takes_no_invitations_refuses_without_seeing_any()
    {
        // The base class sets fight to 1; with 0 the refusal goes out at once and nothing is
        // stored.
        Player.GetUser()["fight"] = 0;
        Push("InviteFriendToFight", Row(("userid", 5)));
        Assert.Equal((null, 0), (Ui.currentInviteWarDialog, Player.challengeData.Count));
        Assert.Equal(["RefuseFriendToFight"], Server.Came);
    }

    [Theory]
    [InlineData(null, "对方已拒绝约战请求！")]
    [InlineData("对方现在不能应战", "对方现在不能应战")]
    public void An_invitation_that_has_ended_says_why_and_is_awaited_no_longer(string? why, string shown)
    {
        Ui.OpenMyInviteDialog(5);
        // Null becomes a push with no argument at all, for which the handler has to supply its own
        // text; otherwise the msg of the row is shown.
        Push("RefuseFriendToFight", why is null ? [] : [Row(("msg", why))]);
        Assert.Equal(["CancelInviteFriend"], Server.Came);
        Assert.Null(Ui.currentInviteWgt);
        Assert.Equal([shown], Toasts);
    }

    [Fact]
    public void A_fight_in_the_ring_leaves_no_way_back()
    {
        Player.isWatch = true;
        // A screen to go back to is put on the stack so that the last check can show that
        // accepting the fight empties it.
        Ui._PushOldWidget(SystemType.玩法);
        Push("AcceptArenaFight", Row(("room_id", 12)));
        Assert.Equal(12, LoadingConfig.Search!.Room!["room_id"]);
        Assert.Equal((false, false), (Player.isWatch, Ui.HasOldSkipWidget()));
    }

    [Fact]
    public void One_raid_invitation_shows_at_a_time_and_leads_to_the_room()
    {
        Player.systemUnlockDatas[SystemType.世界Boss] = Row(("isUnlock", true));
        // These tests have no castles' pictures.
        GamePara.doubleCooperationPVE_castle_conf = [];
        Push("invite_world_boss", Row(("name", "Bea"), ("userid", 5)));
        Push("invite_world_boss", Row(("name", "Cid"), ("userid", 6)));
        var dialog = Assert.Single(World.FindAll<SecondRightDialog>());
        Assert.Equal("<color=#3EC9FF>Bea</color>邀请您\n参加双人boss挑战", dialog.text_main.Text);
        dialog.btn_no.Click();
        Run(0.3);
        // Two refusals although one dialog was shown and clicked: the second invitation is refused
        // without the player seeing it.
        Assert.Equal(["RefuseBossRoom", "RefuseBossRoom"], Server.Came.Take(2));
        // The earlier calls are cleared so that First below sees the agreement and not a refusal.
        Server.Came.Clear();
        Push("invite_world_boss", Row(("name", "Cid"), ("userid", 6)));
        Run(0.5);
        World.Find<SecondRightDialog>()!.btn_yes.Click();
        Run(0.3);
        Assert.Equal("AgreeBossRoom", Server.Came.First());
        Assert.Equal(("raid", "3级", true), (Room.text_roomName.Text, Room.text_levelLimit.Text, GuestIsReady));
        // The count of open invitation panels must fall back to 0 after an answer.
        Assert.Equal(0, Handlers.hasPanel);
    }

    [Fact]
    public void A_raid_takes_nobody_out_of_another_fight()
    {
        Screen<MatchWidget>().Open();
        // An open search blocks the raid: the server is told GiveUp and no search data is set.
        Push("notice_user_fight", Row(("room_id", 12)));
        Assert.Null(LoadingConfig.Search);
        Assert.Contains("GiveUp", Server.Came);
        // The last raid's screen is still there under its result.
        var result = Dialog<DBResultPanel>();
        // The match screen is still open, but with the raid's result on top the new raid is let
        // through and closes that result.
        Push("notice_user_fight", Row(("room_id", 13)));
        Assert.True(result.Destroyed);
        Assert.Equal("boss", LoadingConfig.Search?.Type);
    }

    [Fact]
    public void The_raid_room_follows_its_owner()
    {
        Player.systemUnlockDatas[SystemType.世界Boss] = Row(("isUnlock", true));
        Ui.SkipWidget(SystemType.世界Boss);
        Run(.3);
        Push("in_world_boss", 1);
        // Action 4 renames the room, 5 sets the level limit and 6 the password. A limit of 11 is
        // shown as 10以上, that is, above 10. The value of action 3 appears in none of the labels
        // checked.
        foreach (var (id, value) in new (int, object)[] { (3, "x"), (4, "new"), (5, 11), (6, "secret") })
            Push("ChangeBossRoomData", Row(("action_id", id), ("action_data", value)));
        Assert.Equal(("new", "10以上", "secret"), (Room.text_roomName.Text, Room.text_levelLimit.Text, Room.text_password.Text));
        Push("agree_world_boss", 1);
        Assert.Equal("Bea", Assert.Single(World.FindAll<DBFriendItem>()).text_name.Text);
        // The mark outlives the invitation.
        DBWidget.instance!.panel_room.AddInviteId(30);
        Run(61);
        Push("agree_world_boss", 1);
        Assert.Equal("已邀请", World.Find<DBFriendItem>()!.text_inviteInfo.Text);
        Push("notice_match_success", Row(("wait_time", 10)));
        Assert.Equal("10秒后开始战斗", DBWidget.instance!.panel_room.text_timer.Text);

        // Without this entry the server answers the request for the room with nothing, which a
        // guest, as isMaster is false, must read as the room being dissolved. The dialog then only
        // informs, so its yes button is hidden.
        Answers.Remove("GetBossRoomInfo");
        RoomData.isMaster = false;
        Push("exit_boss_room_user", 1);
        Assert.Equal((false, false), (GuestIsReady, Room.Object.ActiveInScene));
        Run(.6);
        Assert.Equal(("房间已被解散", false), (World.Find<SecondRightDialog>()!.text_main.Text, World.Find<SecondRightDialog>()!.btn_yes.Object.Active));
    }

    /// <summary>
    /// Searches below the canvas and is looked up anew at each use, so it is null until a call is
    /// on screen.
    /// </summary>
    ArenaInviteDialog? ArenaCall => Ui.SCanvas.Object.FindBelow<ArenaInviteDialog>();

    /// <summary>
    /// The second seat is the guest's; the isready of 1 in the answer to GetBossRoomInfo lights its
    /// mark.
    /// </summary>
    static bool GuestIsReady => Room.playerItems[1].img_zhunbei.Object.Active;

    static DBReadyPanel Room => DBWidget.instance!.panel_room!.panel_ready;
}
