/*
 * Keeps the friend list and the open conversation in step with WCFriendMessage.SELECT_USER_ID, the
 * selection they share. LoadFriendMessage fetches the friends, then calls ShowFriends before
 * ShowConversation, because the conversation takes names and senders from friendListData, which
 * ShowFriends fills. RenewFriends repeats only the list part every five seconds, leaving the
 * conversation alone. Incoming messages go through CheckFriendMessage, which adds a bubble or
 * reorders the list.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The tab with friends: a list of them beside the conversation with the selected one.</summary>
public sealed partial class WorldChatPanel
{
    const int NoFriends = 165, Offline = 2, DeleteQuestion = 206;

    static readonly WaitSeconds untilRenewed = new(5);

    public SceneObject friendList = null!, friendInfoTop = null!;
    public Template friendListInfo = null!;
    public Label friendOnlineNumber = null!, selectUserName = null!;

    List<Hashtable> friendListData = [];

    IEnumerable<FriendListInfo> friendListInfos => friendList.Children.ToArray().Select(static row => row.Get<FriendListInfo>()!);

    /// <summary>A friend has written, or the player has.</summary>
    public void CheckFriendMessage(int targetId, MainTalkServer.TalkMessage message)
    {
        if (currentBtType == BtbType.Friend && targetId == WCFriendMessage.SELECT_USER_ID)
        {
            // The conversation is on screen, so the message counts as read before the red tip is
            // worked out below.
            WCFriendMessage.RemoveNewFriendMessageByUserId(targetId);
            ShowNew(WithSender(message));
        }
        else if (currentBtType == BtbType.Friend)
        {
            // A writer missing from the shown list needs a fresh one from the server; for a known
            // one, sorting again is enough.
            if (friendListData.GetData(targetId, "id") is null) LoadFriendMessage();
            else ShowFriends();
        }
        InitFriendRedTip();
    }

    /// <summary>The friendship with somebody has ended.</summary>
    public void DeleteTargetFriend(int targetId)
    {
        // The selection goes first, so that FlushData files the typed text under the former friend
        // and doesn't reopen his conversation.
        if (targetId == WCFriendMessage.SELECT_USER_ID) WCFriendMessage.SELECT_USER_ID = WCFriendMessage.NoFriend;
        Player.myFriends.RemoveData(targetId, "id");
        FlushData();
    }

    /// <summary>There is a new friend.</summary>
    public void AddTargetFriend()
    {
        if (currentBtType == BtbType.Friend) LoadFriendMessage();
    }

    public void ClickDeleteFriendMessageBt()
    {
        if (!WCFriendMessage.HasSelection) return;
        Ui.DialogOpen(Language.Get(DeleteQuestion), () =>
        {
            WCFriendMessage.ClearFriendMessageById(WCFriendMessage.SELECT_USER_ID);
            this.Live()?.ShowConversation();
        }, cancelBtn: true);
    }

    void InitFriendRedTip() => friendRedTip.Active = WCFriendMessage.HaveNewFriendMessage;

    /// <summary>Asks the server who is online, and then shows the friends.</summary>
    void LoadFriendMessage()
    {
        const string Mask = "WorldChatPanel.LoadMyFriends";
        Ui.OpenWaitingMask(name: Mask);
        Player.GetAllFriendList((_, _) =>
        {
            // Closed before the checks below, or the mask would stay when the panel is gone or
            // another tab is open.
            ZUITool.instance?.CloseWaitingMask(Mask);
            if (this.Live() is null || currentBtType != BtbType.Friend) return;
            ShowFriends();
            ShowConversation();
        });
    }

    /// <summary>Friends come and go while the player talks with one.</summary>
    IEnumerator RenewFriends()
    {
        while (true)
        {
            yield return untilRenewed;
            if (currentBtType == BtbType.Friend) Player.GetAllFriendList((_, _) =>
            {
                if (this.IsLive() && currentBtType == BtbType.Friend) ShowFriends();
            });
        }
    }

    /// <summary>The selected one first, then those online, and among equals those with new messages.</summary>
    void ShowFriends()
    {
        // A selected friend who is no longer in the list would leave a conversation without a
        // partner.
        if (Player.myFriends.GetData(WCFriendMessage.SELECT_USER_ID, "id") is null) WCFriendMessage.SELECT_USER_ID = WCFriendMessage.NoFriend;
        // False sorts before true, so each key names what should come later. An online friend
        // without news still stands above an offline one with news; the id settles what is left
        // equal.
        friendListData = [.. Player.myFriends.OrderBy(static friend => Id(friend) != WCFriendMessage.SELECT_USER_ID).ThenBy(IsOffline)
            .ThenBy(static friend => !WCFriendMessage.NewFriendMessageByUserId(Id(friend)))
            .ThenBy(static friend => IsOffline(friend) ? friend.GetVal<DateTime>("lastlogout") : default).ThenByDescending(Id)];
        friendOnlineNumber.Text = $"在线好友 {friendListData.Count(static friend => !IsOffline(friend))}/{GamePara.gameConfig.GetVal("friend limit", 0)}";
        // The click handler is attached where a row is made, not where it is filled, so refilling
        // a row doesn't add a second one.
        friendList.ResetChildrenCount(friendListData.Count, () =>
        {
            var row = friendListInfo.Create(friendList);
            row.Get<FriendListInfo>()!.ClickEvent += ClickFriendInfo;
            return row;
        });
        foreach (var (row, friend) in friendListInfos.Zip(friendListData)) row.LoadInfo(friend);

        static int Id(Hashtable friend) => friend.GetVal("id", 0);
        // A friend without the field counts as offline.
        static bool IsOffline(Hashtable friend) => friend.GetVal("is_online", Offline) == Offline;
    }

    void ClickFriendInfo(int userId)
    {
        // Set before the calls below, which read it. The rows keep their places until the next
        // ShowFriends sorts them.
        WCFriendMessage.SELECT_USER_ID = userId;
        foreach (var row in friendListInfos) row.SetSelect();
        ShowConversation();
    }

    void ShowConversation()
    {
        var friend = WCFriendMessage.SELECT_USER_ID;
        // Must follow the change of selection: it stores the input under the former addressee and
        // brings up the draft of the new one.
        ChangeDraft();
        friendInfoTop.Active = WCFriendMessage.HasSelection;
        selectUserName.Text = friendListData.GetData(friend, "id").GetVal("name", "");
        WCFriendMessage.RemoveNewFriendMessageByUserId(friend);
        InitFriendRedTip();
        var talk = WCFriendMessage.GetFriendMessagesByUserId(friend).Select(message => Bubble(WithSender(message), isNew: false)).ToList();
        // The text for an empty list: no friends at all, nothing said yet with the selected one
        // (blank), or nobody selected.
        messages.Load(talk, friendListData.Count == 0 ? Language.Get(NoFriends) : WCFriendMessage.HasSelection ? "" : Language.Get(NobodySelected));
    }

    /// <summary>Stored messages have no record of who wrote them, which may have changed since.</summary>
    MainTalkServer.TalkMessage WithSender(MainTalkServer.TalkMessage message)
    {
        // Writes into the stored message itself. Its id is the writer's, so the player's own
        // messages take his own data and others the friend's current entry.
        message.userInfo = message.id == Player.userId ? Player.GetUser() : friendListData.GetData(message.id, "id");
        return message;
    }
}
