/*
 * These tests drive the local server's chat: world rooms, rooms that a mode opens, guild talk,
 * logins and the cleaning of texts. Chatting opens a connection that is logged in for chat, and
 * InWorld also puts it into a world room. The tests then make calls by name and compare answer
 * codes with the pushes that the other connections received. The clock moves only when a test
 * skips time, so limits on speed are tested without waiting.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ChatTests : ServerTest
{
    /// <summary>
    /// Attribute arguments must be constants, so the rows below write {0} where this marker
    /// belongs, and the test puts it in.
    /// </summary>
    static readonly string emoji = ChooseEmojiPanel.GetEmojiSpliceTip();

    [Fact]
    public void A_line_reaches_its_room_under_its_senders_real_name_and_outlives_a_restart()
    {
        var (ann, bob, eve) = (InWorld("ann", 1), InWorld("bob", 1), InWorld("eve", 2));
        // Ann and bob are in room 1 and eve is in room 2, which gives 2, 1 and 0 for the first
        // three rooms.
        Assert.Equal([2, 1, 0], ((object[])LogIn("ann").Call("GetAllChatRoom", 1)!).Select(room => ((Hashtable)room)["usercount"]));
        for (var i = 1; i <= 52; i++)
        {
            Assert.Equal(0, ann.Call("UserChat", 1, "第" + i).Code);
            // A second line at the same moment is refused. The four seconds skipped below let the
            // next one through, so exactly 52 lines are accepted.
            if (i == 1) Assert.Equal("说得太快了，请稍等", ann.Call("UserChat", 1, "还有").Value);
            Server.Skip(TimeSpan.FromSeconds(4));
        }
        Assert.NotEqual(0, eve.Call("UserChat", 1, "I am elsewhere").Code);

        // The sender hears her own lines too. Neither the hasty line nor eve's, which was meant
        // for a room she isn't in, reached anybody here.
        Assert.Equal((52, 52, 0), (ann.Received.Count, bob.Received.Count, eve.Received.Count));
        var line = (Hashtable)bob.Received[0].Value!;
        Assert.Equal(("第1", "ann", 5001), (line["chat"], ((Hashtable)line["user_info"]!)["name"], ((Hashtable)line["user_info"]!)["title"]));

        Restart();
        var lines = (object[])((Hashtable)InWorld("bob", 1).Call("GetUserChatRoom", 1, 1).Value!)["message_tbs"]!;
        // The history holds 50 lines, so of 52 the first two have dropped out and it begins with
        // the third.
        Assert.Equal((50, "第3", "第52"), (lines.Length, ((Hashtable)lines[0])["chat"], ((Hashtable)lines[^1])["chat"]));
    }

    [Fact]
    public void A_mode_decides_who_enters_its_room_and_the_others_hear_who_comes_and_goes()
    {
        var (ann, bob, eve) = (Chatting("ann"), Chatting("bob"), Chatting("eve"));
        // Describe adds the mode's own fields to a player's record: for "ann" the length of the
        // name gives 3 bets, which is read back below.
        var room = new ChatRoom(7) { Admits = player => player.Name != "eve", Describe = (player, record) => record["bets"] = player.Name.Length };
        Server.Transact(realm => Server.Chats.Open(realm, room));
        Assert.Equal(0, ann.Call("InChatRoom", 7).Code);
        Assert.Equal(0, bob.Call("InChatRoom", 7).Code);
        Assert.NotEqual(0, eve.Call("InChatRoom", 7).Code);
        ann.Call("chat", 7, "嗨");
        Assert.Equal(3, ((Hashtable)ann.Call("GetUserChatUsers", 7).Value!)["bets"]);
        bob.Session.Close();
        // Ann hears bob come, her own line and bob go. Her own entry and eve's refused one cause
        // no push.
        Assert.Equal(["InOutChatRoom", "NoticeAllChatUsers", "InOutChatRoom"], ann.Pushes);

        Server.Transact(realm => Server.Chats.Close(realm, room));
        Assert.NotEqual(0, ann.Call("chat", 7, "noch da?").Code);
    }

    [Fact]
    public void A_guild_talks_among_itself()
    {
        var (ann, bob, eve) = (LogIn("ann"), LogIn("bob"), LogIn("eve"));
        foreach (var member in new[] { ann, bob }) member.Call("ApplyJoinUnion", 1);
        ann.Call("SendMessage", "八点<公国战>");
        Assert.Equal("请加入公国后再发言!", eve.Refused("SendMessage", "还有位置吗"));
        Assert.Equal((1, 0), (bob.Pushes.Count(IsLine), eve.Pushes.Count(IsLine)));
        var line = (Hashtable)bob.Call<object[]>("GetChatMes")[0];
        Assert.Equal(("八点＜公国战＞", ann.Id, "ann"), (line["msg"], line["userid"], line["name"]));

        // Pushes of other kinds, or of another type under the same method, are left out of the
        // count.
        static bool IsLine((string Method, object?[] Values) push) => push.Method == "send_chat_world" && ((Hashtable)push.Values[0]!)["type"] is 0;
    }

    [Fact]
    public void Without_a_login_nothing_but_the_login_is_answered()
    {
        var stranger = new Link(Server);
        Assert.NotEqual(0, stranger.Call("InSysChatRoom", 1, 1).Code);
        Assert.NotEqual(0, stranger.Call("MLoginChat", LogIn().Id, "guessed").Code);
        // A chat login opens only the chat: a call that belongs to the game is refused on this
        // connection.
        Assert.NotEqual(0, Chatting("ann").Call("GetUserData").Code);
    }

    [Theory]
    [InlineData("<color=#f00>红</color>", "＜color=#f00＞红＜/color＞")]
    [InlineData("a\u202Eb\u200B\n\0c", "abc")]
    [InlineData("e\u0301\u0301\u0301\u0301!", "e\u0301\u0301!")]
    [InlineData("1@@@$$$2", "1@@@＄＄＄2")]
    [InlineData("1@@@\u200B$$$2", "1@@@＄＄＄2")]
    [InlineData("找代练吗", "找**吗")]
    [InlineData(" \u200B ", null)]
    [InlineData("{0}7", "{0}7")]
    [InlineData("{0}16", "16")]
    [InlineData("hi {0}3", "hi 3")]
    [InlineData("{0}07", "07")]
    public void Texts_are_cleaned_or_refused(string text, string? cleaned)
    {
        text = text.Replace("{0}", emoji);
        cleaned = cleaned?.Replace("{0}", emoji);
        // A row without an expected text means that nothing visible remains after cleaning, which
        // is refused instead of yielding an empty line.
        if (cleaned is null) Assert.Throws<RefusedException>(() => ChatText.Clean(text, 60));
        else Assert.Equal(cleaned, ChatText.Clean(text, 60));
    }

    [Fact]
    public void A_marker_made_of_two_halves_is_removed_too_and_a_long_text_refused()
    {
        // A whole marker stands inside another that is split after five characters. Removing only
        // the inner one would join the halves into a new marker before the 9, so cleaning has to
        // go on until none is left.
        Assert.Equal("9", ChatText.Clean(emoji[..5] + emoji + emoji[5..] + "9", 100));
        Assert.Throws<RefusedException>(() => ChatText.Clean(new('字', 10_000), 60));
    }

    Link Chatting(string name)
    {
        var link = new Link(Server);
        link.LogIn(LogIn(name), "MLoginChat");
        return link;
    }

    Link InWorld(string name, int room)
    {
        var link = Chatting(name);
        Assert.Equal(0, link.Call("InSysChatRoom", 1, room).Code);
        return link;
    }
}
