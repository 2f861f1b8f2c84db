/*
 * Drives the chat panel and the guild hall through the live scene and checks what a player would
 * see. Messages enter through Say, which hands the talk server a packet like one from the network;
 * friends are rows put straight into the player's data. Open builds the panel and lets it settle,
 * after which Rows, Friends and Shown read the displayed order back from the scene. Data that the
 * panel shows on opening has to be in place before Open, and after a click or a message the clock
 * must usually run before the result is read.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class ChatPanelTests : ScreenTest
{
    const int Blocked = 66;

    /// <summary>
    /// Taken once per test, as xUnit creates a new instance for each, so the ages given to Say
    /// share one reference and their differences are exact.
    /// </summary>
    readonly long now = GamePara.GetServerTimeTick();

    static ZUserData Player => ZUserData.instance!;

    static MainTalkServer Talk => MainTalkServer.instance!;

    [Fact]
    public void Lines_get_their_time_now_and_then_and_new_ones_wait_below_while_one_reads_further_up()
    {
        Talk.talkMsgCache.Clear();
        Player.blackFriendId.Add(Blocked);
        // The gap is measured from the last line that got a time, not from the previous message. 二
        // comes 200 after 一 and gets none; 三 comes 400 after 一, though only 200 after 二, and gets
        // one; 四 comes 250 after 三 and gets none.
        foreach (var (text, age) in new[] { ("一", 900), ("二", 700), ("三", 500), ("四", 250) }) Say(text, age);
        Say("看不见", 10, Blocked);
        var panel = Open();
        Assert.Equal(["time-line", "一", "二", "time-line", "三", "四"], Rows(panel).Select(Shown));

        // The reader is still at the bottom, position 0, so the list follows new messages and the
        // button for unseen ones stays hidden.
        for (var i = 0; i < 20; i++) Say("又一句", 0);
        var list = panel.messages.messageScroll;
        World.RunFor(.2);
        Assert.Equal((0, false), (MathF.Round(list.VerticalPosition, 3), panel.messages.newMessageBt.Active));
        var scrollBar = panel.messages.Get<ScrollIndicator>()!.track.Object;
        // Moves from the bottom (0) to the top (1) in eighths, a frame each. The scroll bar shows
        // while the position changes and is gone after half a second at rest. The loop also leaves
        // the list at the top for the next step.
        for (var step = 0; step <= 8; step++)
        {
            list.VerticalPosition = step / 8f;
            World.RunFrame(.05);
        }
        Assert.True(scrollBar.Active);
        World.RunFor(.5);
        Assert.False(scrollBar.Active);
        // With the reader at the top, messages from others must not move the list; they are
        // counted instead, and a count of 100 is shown as 99+.
        for (var i = 0; i < 100; i++) Say("还有", 0);
        Assert.Equal("99+条新消息", panel.messages.newMessageText.Text);
        Assert.Equal(1, list.VerticalPosition, .01);
        // A message of one's own jumps to the bottom, which also clears the unseen ones.
        Say("我来了", 0, Player.userId);
        Assert.Equal((0, false), (MathF.Round(list.VerticalPosition, 3), panel.messages.newMessageBt.Active));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Friends_stand_by_selection_presence_and_unread_messages()
    {
        var day = GamePara.GetServerTime().AddDays(-1);
        // State 0 is shown as online, 1 as in a game and 2 as offline with the days since logout,
        // so A, B and E make the 3 in 3/50.
        Player.myFriends.AddRange([Friend(30, "A", 0), Friend(20, "B", 1), Friend(40, "E", 0), Friend(50, "C", 2, day), Friend(60, "D", 2, day.AddDays(-6))]);
        WCFriendMessage.RecordWCFriendMessage(new() { ["send_id"] = 20, ["send_time"] = now, ["message"] = "在吗" });
        // Selected before the panel opens, so C leads although offline. B follows for its unread
        // message, then E and A, who are online, then D.
        WCFriendMessage.SELECT_USER_ID = 50;
        var panel = Open();
        Assert.True(panel.friendRedTip.Active);
        panel.chooseEmojiPanel.Open();
        panel.OnClickBtn(Array.Find(panel.chatBtnItems, button => button.currentType == BtbType.Friend)!);
        World.RunFor(.5);
        Assert.False(panel.chooseEmojiPanel.Object.Active);
        Assert.Equal(("CBEAD", "在线好友 3/50"), (string.Concat(Friends(panel).Select(Name)), panel.friendOnlineNumber.Text));
        Assert.Equal(["离线：1天前", "游戏中", "在线", "在线", "离线：7天前"], Friends(panel).Select(row => row.onlineText.Text));

        Friends(panel)[1].bgBt.Click();
        World.RunFor(.3);
        Assert.Equal(["time-line", "在吗"], Rows(panel).Select(Shown));
        Assert.Equal(("B", false), (panel.selectUserName.Text, panel.friendRedTip.Active));
        WCFriendMessage.RecordWCFriendMessage(new() { ["send_id"] = 20, ["send_time"] = now, ["message"] = new string('长', 60) });
        World.RunFor(.3);
        var bubble = Rows(panel)[^1].Get<WorldChatMessage>()!.messageBg.Rect;
        // The right edge of a bubble with 60 wide characters must stay inside the list, which
        // requires wrapping; the lower bound rules out a bubble that wraps far too early.
        Assert.InRange(bubble.AnchoredPosition.X + bubble.Size.X, 250, panel.messages.messageScroll.Content.Size.X);
        panel.DeleteTargetFriend(20);
        World.RunFor(.5);
        // Deleting the selected friend empties the conversation. C lost its selection when B was
        // clicked, so it now ranks among the offline friends, behind D.
        Assert.Equal(("EADC", 0), (string.Concat(Friends(panel).Select(Name)), Rows(panel).Length));
        Assert.Empty(Errors);

        static string Name(FriendListInfo row) => row.Get<PersonView>()!.playerName!.Text;
    }

    /// <summary>The world's chat has no tab in the guild's hall.</summary>
    [Fact]
    public void The_guilds_hall_writes_to_the_chat_that_it_shows_and_leads_back_to_its_own()
    {
        var hall = Make<NewUnionWidget>("ui", "zwidget", "NewUnionWidget").Object.FindBelow<UnionInfoPanel>(inactiveToo: true)!;
        hall.Object.Active = true;
        hall.SwitchUnionPanelBut(BtbType.World);
        var input = hall.Object.FindBelow<UnionInfoInputFunc>()!;
        input.messageInput.Text = "你们好";
        input.OnClickSendbtn();
        World.RunFor(.2);
        // The hall was switched to the world's chat, so sending has to reach the chat server, and
        // a label naming it (聊天服) is the evidence.
        Assert.Contains("聊天服", string.Concat(World.FindAll<Label>().Select(static label => label.Text)));

        hall.unionChatBtn.Click();
        Assert.Equal((true, true), (hall.chat.follows, hall.chatPage.Active));
        hall.donateChatBtn.Click();
        Assert.Equal((false, true), (hall.chatPage.Active, hall.donatePage.Active));
        Assert.Empty(Errors);
    }

    static Hashtable Friend(int id, string name, int state, DateTime logout = default) =>
        new() { ["id"] = id, ["name"] = name, ["head"] = 3002, ["headbox"] = 4001, ["title"] = 5001, ["is_online"] = state, ["lastlogout"] = logout };

    static WorldChatPanel Open()
    {
        var panel = Make<WorldChatPanel>("dialog", "dialog", "WorldChatPanel");
        World.RunFor(.5);
        return panel;
    }

    static SceneObject[] Rows(WorldChatPanel panel) => panel.messages.messageScroll.Content.Object.Children.ToArray();

    static FriendListInfo[] Friends(WorldChatPanel panel) => [.. panel.friendList.Children.ToArray().Select(row => row.Get<FriendListInfo>()!)];

    /// <summary>
    /// Rows without a message component are separators and are known by their object's name, which
    /// is how "time-line" gets into the expected lists.
    /// </summary>
    static string Shown(SceneObject row) => row.Get<WorldChatMessage>()?.message.Text ?? row.Name;

    void Say(string text, int age, int sender = 5) => Talk.ReceiveChat(
        new() { ["user_info"] = new Hashtable { ["user_id"] = sender, ["name"] = "安", ["head"] = 3002 }, ["chat"] = text, ["time"] = now - age },
            mustCallBack: true);
}
