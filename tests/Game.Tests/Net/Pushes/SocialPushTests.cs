/*
 * Covers pushes about guild chat, removal from a guild, friends and the chat rooms. Messages are
 * followed through the events of the chat classes or through their static lists, while guild and
 * friends are read from Player. Guild and friend data are fetched before a push that depends on
 * them. Saved friend messages belong to a user id, so the test switches Player.userId to force
 * them to be read again.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class SocialPushTests : PushTest
{
    [Fact]
    public void The_guilds_chat_has_what_members_say_who_joins_and_one_offer_each()
    {
        List<string> heard = [];
        WCUnionMessage.Said += message => heard.Add(message.message);
        Push("send_chat_world", Row(("msg", "hi"), ("type", 0)));
        Push("send_chat_world", Row(("msg", "Bea|加入了公国"), ("type", 1), ("user_id", 9)));
        // Both notices have type 1, but the one about joining is passed on and the one about
        // leaving is not.
        Push("send_chat_world", Row(("msg", "Cid|已离开公国"), ("type", 1), ("user_id", 9)));
        Assert.Equal(["hi", "Bea|加入了公国"], heard);

        // Member 8 offers twice and is listed once; the later cancellation removes the offer of
        // member 7 alone.
        foreach (var member in new[] { Me, 8, 8 }) Push("CreatFightMes", Offer(member, "CreatFightMes"));
        Assert.Equal([Me, 8], Offers());
        Push("CancelFightMes", Offer(Me, "CancelFightMes"));
        Assert.Equal([8], Offers());
        Assert.Empty(Errors);

        static Hashtable Offer(int member, string method) => Row(("userid", member), ("user_id", member), ("type", 3), ("method", method));
        static IEnumerable<int> Offers() =>
            WCUnionMessage.Shown.Where(static message => message.type == UnionChatType.Fight).Select(static message => message.id);
    }

    [Theory]
    [InlineData("mainScene", true)]
    [InlineData("fightScene", false)]
    public void Who_is_removed_from_a_guild_hears_of_it_in_the_lobby(string scene, bool hears)
    {
        // Without a loaded guild the checks for no membership and no members would hold even if
        // the push did nothing.
        Player.FlushAllUnionFormation();
        Run(0.3);
        LoadingWidget.LEVEL_NAME = scene;
        Push("KickMessage", Me);
        // The membership ends in either scene; the scene decides only about the dialog.
        Assert.Equal((false, 0, hears), (Player.GetIsJoinUnion(), Player.GetUnionMembers().Count, World.Find<ZGameDialog>() is not null));
    }

    [Fact]
    public void Requests_of_friends_are_refused_and_others_kept()
    {
        // The friends must be known before the requests come: 30 is already a friend and is
        // refused, while 31 is kept.
        Player.GetAllFriendList();
        Run(0.3);
        Push("RefreshNewFriendApply", 1);
        Assert.Equal(31, Assert.Single(Player.GetAllApplyFriendList()!)["id"]);
        // The refusal follows the fetched list after a delay, so it is waited for.
        Until(() => Server.Came.Last() == "RefuseFriend", "the refusal");
        Push("AgreeNewFriend", Row(("id", 31), ("name", "Cid")));
        Assert.Equal(["Cid同意了你的好友请求"], Toasts);
        Assert.Equal(("Bea", 1), (Assert.Single(Player.myFriends)["name"], Player.myFriends[0]["is_online"]));
    }

    [Fact]
    public void What_friends_write_is_kept_in_its_order()
    {
        GamePara.WORLD_CHAT_FRIEND_MESSAGE_MAX_COUNT = 50;
        // Pushed with time 20 before 10, to show that messages are ordered by send_time and not by
        // arrival.
        Push("NoticeFriendChat", (object)Rows(Message("b", 20), Message("a\"|", 10)));
        Player.userId = 99;
        // User 99 has no messages, so loading as him empties the list in memory. The next push,
        // again for player 7, must add to the two saved messages and not replace them.
        WCFriendMessage.GetFriendMessageToLocal();
        Assert.Empty(WCFriendMessage.FRIEND_MESSAGE);
        Player.userId = Me;
        Push("NoticeFriendChat", (object)Rows(Message("c@@@$$$d", 30)));
        Assert.Equal([30], WCFriendMessage.NEW_FIREND_MESSAGE_FROM_USER_ID);
        Player.userId = 99;
        WCFriendMessage.GetFriendMessageToLocal();
        Player.userId = Me;
        // Read back from what was saved: quotes, bars and @@@ survive, while $$$ comes back as the
        // full-width ＄＄＄.
        WCFriendMessage.GetFriendMessageToLocal();
        Assert.Equal(["a\"|", "b", "c@@@＄＄＄d"], WCFriendMessage.FRIEND_MESSAGE[30].Select(message => message.message));

        static object Message(string text, int time) => Row(("send_id", 30), ("send_time", time), ("message", text));
    }

    [Fact]
    public void Chats_take_messages_and_who_comes_and_goes()
    {
        List<string> said = [];
        Language.SetLanguageData(new() { [20] = Row(("value_cn", "{0}来了")), [21] = Row(("value_cn", "{0}走了")) });
        var (room, world) = (Screen<TServer>(), Screen<MainTalkServer>());
        room.OnTalk += message => said.Add(message.talkUser.name + ":" + message.talkMsg);
        world.OnTalk += message => said.Add("world:" + message.message);
        var bea = Row(("user_id", 5), ("name", "Bea"));
        Push("InOutChatRoom", Row(("type", 1), ("user_info", bea)));
        // Carries an id without a name; the name Bea has to come from the user stored when she
        // entered.
        Push("NoticeAllChatUsers", Row(("user_info", Row(("user_id", 5))), ("chat", "hi")));
        Push("InOutChatRoom", Row(("type", 0), ("user_id", 5)));
        // The world chat is still locked, so this message is dropped and does not appear after the
        // unlocking either. The room's chat worked without it.
        Push("NoticeChatMsg", Row(("user_info", bea), ("chat", "locked")));
        Player.systemUnlockDatas[SystemType.聊天] = Row(("isUnlock", true));
        Push("NoticeChatMsg", Row(("user_info", bea), ("chat", "open")));
        Assert.Equal(["未获取:Bea来了", "Bea:hi", "未获取:Bea走了", "world:open"], said);
        Assert.Empty(room.allTalkUsers);
        // The texts are set on the class itself and would otherwise remain for later tests.
        Language.SetLanguageData([]);
    }
}
