/*
 * Exercises the client against the local login, game and fight servers: registration, heartbeat,
 * calls and pushes, lost connections and access without a login. Most tests start with Login, then
 * make calls and let Wait or Until run the world until the answer is there. TestBuy, TestPush and
 * their like are calls added for the tests by the base class; TestBuy returns a running count,
 * which shows whether a call was carried out twice.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public class LocalServerTests : LoopbackTest
{
    [Fact]
    public void A_player_registers_once_and_is_found_again()
    {
        Assert.Equal("OK_REGISTER", Login());
        Assert.Equal("Ann", ZUserData.instance!.GetUser()["name"]);
        Assert.Equal(Hub.userId, ZUserData.instance.userId);
        // The second Login must find the account that the first one created.
        Hub.manager.Close();
        Assert.Equal("OK_LOGIN", Login());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Entering_the_game_logs_in_and_leads_home()
    {
        // The name is static, so one left by an earlier test would end the wait below too soon.
        LoadingWidget.LEVEL_NAME = "";
        Ui.OpenWidget<LoginWidget>();
        var screen = LoginWidget.instance!;
        // Entering needs both the signed-in state and the ticked agreement.
        ZUserData.instance!.isLogin = screen.isOnclickAgree.On = true;
        screen.EnterGame();
        Until(() => LoadingWidget.LEVEL_NAME.Length > 0, "the way home");
        Assert.Equal(("mainScene", 1000), (LoadingWidget.LEVEL_NAME, ZUserData.instance!.GetUserField(UserDataFieldType.金币)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_heartbeat_brings_the_time_and_what_is_switched_on()
    {
        Login();
        // An absurd difference makes it visible when the heartbeat writes the real one.
        GamePara.serverTimeDiff = 1e6;
        Until(() => GamePara.serverTimeDiff < 1e6, "Heart");
        var player = ZUserData.instance!;
        Assert.Equal((true, true, true), (player.isShare, player.isKeFu, player.isShowAD));
        Assert.True(player.ActivityIsOn(SystemType.抽奖活动));
    }

    [Fact]
    public void Calls_bring_values_errors_and_pushes()
    {
        Login();
        List<object?> pushed = [];
        Hub.manager.proto.OnEventSyncCallBack += pushed.Add;
        // In UTF-8 this is 60,000 bytes, as each character takes three, so the text cannot travel
        // in a single packet.
        var text = new string('长', 20000);
        Assert.Equal((0, text), Wait(ZServer.instance!.Invok("TestString", text)));
        Assert.Equal((3, "不行"), Wait(ZServer.instance!.Invok("TestError", 3, "不行")));
        Assert.Equal((0, null), Wait(ZServer.instance!.Invok("TestPush", "ES", 1, "fight")));
        // Checked without a further wait: the push must have arrived by the time its call is
        // answered.
        Assert.Equal(["fight"], pushed);
        Assert.Equal(1, Wait(ZServer.instance!.Invok("NoSuchCall")).Code);
    }

    [Fact]
    public void A_push_reaches_its_player_and_what_it_asks_to_be_fetched_is_there()
    {
        Login();
        foreach (var push in new[] { "NeedFlushChuFaLiBao", "GetLevelLibao", "GetUnlockLevel", "kick_boss_room_user", "RefreshNewFriendApply" }) Push(push, 1);
        Push("ClearCache", "1,2,7,8,9,10");
        Push("FlushWarMake", new Hashtable { ["warmakes"] = "1,2,3" });
        Push("DeleteFriend", 5);
        Until(() => ZUserData.instance!.warMakeLevel == 1, "the push");
        Assert.Equal(0, Wait(ZUserData.instance!.GetAllFriendList()).Code);
        // The count falls to 0 once the fetches started by the pushes have been answered.
        Until(() => ZWaitingMask.OPEN_COUNT == 0, "the last answer");
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nobody_gets_in_without_the_login_server()
    {
        var connect = Hub.manager.Connect2("localhost", Peers.GamePort, -1);
        // The connection itself succeeds; it is the calls over it that are refused.
        Assert.Equal(0, Wait(connect).Code);
        Assert.Equal(1, Wait(Hub.manager.Invok("GetUserData")).Code);
        // The id belongs to a real player, so the refusal is due to the missing login and not to
        // an unknown id.
        Hub.userId = Peers.Server.Transact(realm => realm.Accounts.LogIn("other", "secret").Id);
        Assert.Equal(-401, Wait(Hub.manager.Invok("Auth", Hub.GetAuthParam())).Code);
    }

    [Fact]
    public void After_a_dropped_connection_nothing_is_lost_and_nothing_done_twice()
    {
        Login();
        Assert.Equal((0, 1), Wait(Hub.manager.Invok("TestBuy")));
        // The argument makes the connection drop during the call. The count must still come back
        // as 2: a lost request is done once, and a repeated one is not counted again.
        var lost = Hub.manager.Invok("TestBuy", true);
        Until(() => Hub.manager.client.closed, "the drop");
        // Made while the connection is down, this call waits for the reconnect and is counted
        // third.
        var meanwhile = Hub.manager.Invok("TestBuy");
        World.RunFor(1.5, 0.5);
        Assert.Equal((0, 2), Wait(lost));
        Assert.Equal((0, 3), Wait(meanwhile));
        Until(static () => ZWaitingMask.OPEN_COUNT == 0, "the end of the reconnect");
    }

    [Fact]
    public void A_call_made_between_a_reconnect_and_its_login_waits_for_it()
    {
        Login();
        QelRequest? early = null;
        // OnOpen fires when the connection stands but before the login over it, which is where a
        // call could slip in too early.
        Hub.manager.OnOpen += _ => early = Hub.manager.Invok("TestBuy");
        Assert.Equal(0, Wait(Hub.manager.ReConnect()).Code);
        Assert.Equal((0, 1), Wait(early!));
    }

    [Fact]
    public void The_login_screen_stops_the_heartbeat()
    {
        Login();
        Hub.manager.Close();
        Ui.OpenWidget<LoginWidget>();
        World.RunFrame(0);
        var failed = 0;
        Hub.manager.OnError += (_, _, _) => failed++;
        // A heartbeat still running would try the closed connection within this time and be
        // counted as a failure.
        World.RunFor(65, 1);
        Assert.Equal(0, failed);
    }

    [Fact]
    public void When_the_servers_are_gone_the_player_is_sent_back_to_the_login()
    {
        Login();
        // Never answered, so a wait is still open when the servers vanish; OPEN_COUNT must return
        // to 0 all the same.
        ZServer.instance!.Call("TestSilence", null);
        // The base class disposes of the servers again at the end, so Dispose has to bear a second
        // call.
        Peers.Dispose();
        Until(() => Hub.manager.client.closed, "the drop");
        Until(() =>
        {
            // Lets the pauses between the attempts pass.
            World.RunFrame(0.1);
            return World.Find<ZGameDialog>() is not null;
        }, "the dialog");
        Assert.Equal((true, 0), (Hub.manager.closed, ZWaitingMask.OPEN_COUNT));
        World.Find<ZGameDialog>()!.OnClickAffirmBtn();
        Assert.Equal("loginScene", LoadingWidget.LEVEL_NAME);
    }

    [Fact]
    public void The_fight_server_speaks_reliable_datagrams_to_who_knows_the_key()
    {
        Login();
        // Without a TCP client the manager uses its datagram client.
        Hub.fightServer.tcpClient = null;
        Assert.Equal(0, Wait(Hub.fightServer.Connect2("localhost", Peers.FightPort, -1)).Code);
        Assert.Equal(0, Wait(Hub.fightServer.Invok("MLoginBattle", Hub.RoomLogin)).Code);
        // Too long for one datagram on an ordinary network, so it must be split and put together
        // again.
        var text = new string('x', 30000);
        Assert.Equal((0, text), Wait(Hub.fightServer.Invok("TestString", text)));
        List<object?> pushed = [];
        // Both managers share one protocol object, so pushes from the fight server are heard here
        // too.
        Hub.manager.proto.OnEventSyncCallBack += pushed.Add;
        Hub.fightServer.Call("TestPush", "ES", 1, new Hashtable { [(byte)254] = 5 });
        Until(() => pushed.Count > 0, "the push");
        Hub.fightServer.Close2();
        Assert.True(Hub.fightServer.client.closed);

        // The servers keep the key they were started with, so the next attempt no longer matches.
        Settings.Set("server_key", "wrong");
        var refused = Hub.fightServer.client;
        refused.Connect("localhost", Peers.FightPort);
        Until(() => Errors.Exists(error => error.Contains("ConnectionRejected")), "the refusal");
        Assert.True(refused.closed);
    }

    void Push(string method, object value) => Peers.Server.Transact(realm => realm.GetPlayer(Hub.userId).Push(method, value));
}
