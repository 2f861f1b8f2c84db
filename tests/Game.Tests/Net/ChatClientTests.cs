/*
 * Runs the chat client over real sockets beside the game connection: entering and changing rooms,
 * reconnecting, and leaving an arena's room. The constructor logs in first and then gives the chat
 * a manager that shares the game's protocol object. Chat goes over datagrams, so the tests that
 * enter a room through Enter first turn off MainServer.USE_TCP, which the base class has turned
 * on.
 */
using Keepfall.Engine;

namespace Keepfall.Game.Tests;

public sealed class ChatClientTests : LoopbackTest
{
    readonly List<string> said = [];
    readonly MainTalkServer chat;

    public ChatClientTests() : base(static options => options with { Limited = false })
    {
        Login();
        Hub.mainTalkServer = Manager("chat", Hub.manager.proto);
        ZUserData.instance!.systemUnlockDatas[SystemType.聊天] = new() { ["isUnlock"] = true };
        chat = Hub.Object.Add<MainTalkServer>();
        chat.OnTalk += message => said.Add(message.userInfo.GetVal("name", "") + ":" + message.message);
        World.RunFrame(0);
    }

    [Fact]
    public void It_enters_one_room_at_a_time_and_goes_on_after_a_lost_connection()
    {
        // With USE_TCP still on, entry fails at once with -10.
        Assert.Equal(-10, Enter(1).code);
        MainServer.USE_TCP = false;
        var entry = Enter(1);
        // A second entry during the first is turned away with -9 but still moves roomId to 2. The
        // pending request then completes with 0, and the later Enter(1) is a change of room that
        // empties the message cache.
        Assert.Equal((-9, 2), (Enter(2).code, chat.roomId));
        Assert.Equal(0, Wait(entry).Code);
        Say("早");
        Assert.Equal(0, Wait(Enter(1)).Code);
        Assert.Empty(chat.talkMsgCache);

        Assert.Equal(0, Wait(Hub.mainTalkServer!.ReConnect()).Code);
        // Angle brackets come back as their full-width forms, so players cannot send markup.
        Say("<b>还在</b>");
        Assert.Equal(["Ann:早", "Ann:＜b＞还在＜/b＞"], said);
        // The small tables have no maps, which the player's data also ask for.
        Assert.DoesNotContain(Errors, static error => !error.Contains("CheckExploreMapTiliBack"));
    }

    [Fact]
    public void It_comes_back_after_the_game_connection()
    {
        MainServer.USE_TCP = false;
        Wait(Enter(1));
        // Lets the game connection return over TCP.
        MainServer.USE_TCP = true;
        Peers.Drop();
        Until(() => Hub.manager.client.closed, "the drop");
        var back = Hub.mainTalkServer!.ReConnect();
        World.RunFor(.5, .1);
        // The chat must keep waiting here, since the game connection is not back yet.
        Assert.False(back.complate);
        Assert.Equal(0, Wait(Hub.manager.ReConnect()).Code);
        Assert.Equal(0, Wait(back).Code);
    }

    [Theory]
    [InlineData("fightScene3D 003", false)]
    [InlineData("mainScene", true)]
    public void Lost_for_good_it_reloads_home_but_never_ends_a_fight(string scene, bool reloads)
    {
        MainServer.USE_TCP = false;
        Wait(Enter(1));
        LoadingWidget.LEVEL_NAME = scene;
        // A chat secret that no longer matches makes the reconnect fail for good.
        ZUserData.instance!.GetUser()["chat_secret"] = "an old one";
        // Any speed but 1 will do: finding 1 afterwards shows that the scene was loaded again.
        Time.Scale = 2;
        Assert.NotEqual(0, Wait(Hub.mainTalkServer!.ReConnect()).Code);
        // Loading a scene resets the clock's speed.
        Assert.Equal((false, reloads), (chat.Connected, Time.Scale == 1));
    }

    [Fact]
    public void The_server_hears_at_once_that_a_player_has_left_an_arena_for_home()
    {
        const int Arena = 7;
        // The room must exist on the server before the client can enter it.
        Peers.Server.Transact(static realm => realm.Server.Chats.Open(realm, new(Arena)));
        Hub.talkServer = Manager("room", Hub.manager.proto);
        var room = Hub.Object.Add<TServer>();
        World.RunFrame(0);
        Assert.Equal(0, Wait(room.LoginInRoom(new("", Peers.FightPort, Arena, 0))).Code);
        object?[]? left = null;
        // The hook catches LeftRoom on the device; the assignment records its arguments and also
        // serves as the answer.
        Hub.manager.netHook = new() { Answers = { ["LeftRoom"] = arguments => left = arguments } };
        ArenaMatchWidget.LeaveRoom();
        World.RunFor(.2, .1);
        Assert.Equal((false, Arena), (room.Connected, left?[0]));
    }

    QelRequest Enter(int room) => chat.LoginInRoom(new("", Peers.FightPort, room, 0));

    void Say(string text)
    {
        // Counted before sending, so that the wait ends with a new message and not with an older
        // one.
        var before = said.Count;
        chat.SendChat(text, null);
        Until(() => said.Count > before, text);
    }
}
