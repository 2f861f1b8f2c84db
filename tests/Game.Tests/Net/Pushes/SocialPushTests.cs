namespace Keepfall.Game.Tests;

public class SocialPushTests : PushTest
{
    UnionInfoPanel OpenGuild(ShowUnionPanel shown)
    {
        Player.FlushAllUnionFormation();
        var home = Screen<UnionInfoPanel>();
        home.currentShowPanel = ShowUnionPanel.UnionInfoPanel;
        var guild = Screen<NewUnionWidget>();
        guild.downUi = Screen<UnionDownUi>();
        guild.downUi.haveUnionPanelBases.Add(home);
        guild.downUi.ShowPanelFunc(shown, false);
        Run(0.3);
        return home;
    }

    [Fact]
    public void The_guilds_home_shows_what_members_say_and_do()
    {
        var home = OpenGuild(ShowUnionPanel.UnionInfoPanel);
        Push("send_chat_world", Row(("msg", "hi"), ("type", 0)));
        Push("send_chat_world", Row(("msg", "Bea|已加入公国"), ("type", 1), ("user_id", 9)));
        Push("send_chat_world", Row(("msg", "Cid|已离开公国"), ("type", 1), ("user_id", 9)));
        Assert.Equal(["hi", "Bea|已加入公国"], home.Chat.Select(row => row["msg"]));
        Assert.Equal("2/3", home.MemberCount);

        foreach (var member in new[] { Me, 8, 9 }) Push("CreatFightMes", Row(("user_id", member), ("type", 3)));
        NewUnionWidget.instance!.downUi!.ShowPanelFunc(ShowUnionPanel.NewUnionMemberPanel, false);
        Push("CancelFightMes", Row(("user_id", Me), ("type", 3)));
        Push("CancelFightMes", Row(("user_id", 8), ("type", 3)));
        Push("Receive", Row(("msg", "not seen")));
        Assert.Equal((9, 2), (Assert.Single(home.FightOffers)["user_id"], home.Chat.Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_is_taken_into_a_guild_sees_it()
    {
        Screen<NotHaveUnionWidget>();
        Dialog<CancelFight>();
        Push("send_chat_world", Row(("msg", "x"), ("type", 1), ("user_id", Me)));
        Assert.NotNull(NewUnionWidget.instance);
        Assert.Null(CancelFight.current);
        Assert.Equal((3, 1, 0), (Player.GetUnionMembers().Count, Player.GetUnionApplyData()!.Count, ZWaitingMask.OPEN_COUNT));
    }

    [Theory]
    [InlineData("mainScene", true)]
    [InlineData("fightScene", false)]
    public void Who_is_removed_from_a_guild_hears_of_it_in_the_lobby(string scene, bool hears)
    {
        OpenGuild(ShowUnionPanel.UnionInfoPanel);
        LoadingWidget.LEVEL_NAME = scene;
        Push("KickMessage", Me);
        Assert.Equal((false, 0, hears), (Player.GetIsJoinUnion(), Player.GetUnionMembers().Count, World.Find<ZGameDialog>() is not null));
    }

    [Fact]
    public void A_changed_guild_opens_again_on_the_same_panel()
    {
        var home = OpenGuild(ShowUnionPanel.NewUnionMemberPanel);
        Push("ClearCache", "2");
        Assert.Equal((ShowUnionPanel.NewUnionMemberPanel, ShowUnionPanel.Null),
            (NewUnionWidget.instance!.downUi!.CurrentShowUnionPanel, UnionDownUi.SELECT_OPEN_PANEL));
        Assert.False(home.Object.Active);
    }

    [Fact]
    public void Requests_of_friends_are_refused_and_others_kept()
    {
        Player.GetAllFriendList();
        Run(0.3);
        Push("RefreshNewFriendApply", 1);
        Assert.Equal(31, Assert.Single(Player.GetAllApplyFriendList()!)["id"]);
        Until(() => Server.Came.Last() == "RefuseFriend", "the refusal");
        Push("AgreeNewFriend", Row(("id", 31), ("name", "Cid")));
        Assert.Equal(["Cid同意了你的好友请求"], Toasts);
        Assert.Equal(("Bea", 1), (Assert.Single(Player.myFriends)["name"], Player.myFriends[0]["is_online"]));
    }

    [Fact]
    public void What_friends_write_is_kept_in_its_order()
    {
        GamePara.WORLD_CHAT_FRIEND_MESSAGE_MAX_COUNT = 50;
        Push("NoticeFriendChat", (object)Rows(Message("b", 20), Message("a\"|", 10)));
        Player.userId = 99;
        WCFriendMessage.GetFriendMessageToLocal();
        Assert.Empty(WCFriendMessage.FRIEND_MESSAGE);
        Player.userId = Me;
        Push("NoticeFriendChat", (object)Rows(Message("c", 30)));
        Assert.Equal(["a\"|", "b", "c"], WCFriendMessage.FRIEND_MESSAGE[30].Select(message => message.message));
        Assert.Equal([30], WCFriendMessage.NEW_FIREND_MESSAGE_FROM_USER_ID);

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
        Push("NoticeAllChatUsers", Row(("user_info", Row(("user_id", 5))), ("chat", "hi")));
        Push("InOutChatRoom", Row(("type", 0), ("user_id", 5)));
        Push("NoticeChatMsg", Row(("user_info", bea), ("chat", "locked")));
        Player.systemUnlockDatas[SystemType.聊天] = Row(("isUnlock", true));
        Push("NoticeChatMsg", Row(("user_info", bea), ("chat", "open")));
        Assert.Equal(["未获取:Bea来了", "Bea:hi", "未获取:Bea走了", "world:open"], said);
        Assert.Empty(room.allTalkUsers);
        Language.SetLanguageData([]);
    }
}
