using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Opens beside the head of another player, and offers what one can do about him.</summary>
public sealed class MessageTip : Component
{
    const int CloseProfileFirst = 69, ProfileClosed = 70;

    /// <summary>Between the head and the panel, and from the panel to the edge of the screen.</summary>
    const float Gap = 10, Margin = 12;

    /// <summary>Nobody reports residents, so their panel is shorter by this row.</summary>
    const float ReportRow = 74;

    /// <summary>The width of a head's frame, in widths of the head.</summary>
    const float Framed = 1.9f;

    public PersonView person = null!;
    public Label userName = null!, addOrDeleteFriendText = null!;
    public Button infoBT = null!, blacklistBT = null!, closeTipBT = null!, addOrDeleteFriendBt = null!, reportBt = null!;

    /// <summary>Takes the place of the clicked head, with its frame.</summary>
    public UiRect tipShowRect = null!;

    /// <summary>The panel beside it.</summary>
    public UiRect menu = null!;

    int targetUserId = -1;
    bool isAddFriend;

    bool IsFriend => Friendship.IsFriend(targetUserId);

    public void Open(int userId, UiRect beside, Hashtable? userInfo)
    {
        if (userId == Player.userId)
        {
            Ui.ShowMessage("点击的是自己");
            Object.Destroy();
            return;
        }
        targetUserId = userId;
        if (userInfo is not null) person.Load(userInfo);
        if (ResidentMark.IsResident(userId))
        {
            reportBt.Object.Active = false;
            menu.SetSize(menu.Size - new Vector2(0, ReportRow));
        }
        PlaceBeside(beside);
        if (Player.isInitMyFriends)
        {
            SetFriendBt();
            return;
        }
        Object.Active = false;
        Player.GetAllFriendList((code, _) =>
        {
            if (this.Live() is null) return;
            if (code == 0) SetFriendBt();
            else addOrDeleteFriendBt.Object.Active = false;
            Object.Active = true;
        });
    }

    protected override void OnWake()
    {
        infoBT.Clicked += ShowProfile;
        blacklistBT.Clicked += Block;
        closeTipBT.Clicked += Object.Destroy;
        reportBt.Clicked += () => Ui.OpenReportPanel(targetUserId, userName.Text);
        addOrDeleteFriendBt.Clicked += () =>
        {
            // Residents accept at once.
            if (IsFriend && !isAddFriend) DeleteFriend();
            else AddFriend();
        };
        ZSoundTool.PlayUISound(UISoundType.打开面板);
    }

    /// <summary>The panel stands at the right of the head, or at its left where there is no room.</summary>
    void PlaceBeside(UiRect head)
    {
        tipShowRect.SetSize(head.Size * (Framed * head.WorldScale.X / tipShowRect.WorldScale.X));
        tipShowRect.Position = head.GetCenterPos();
        var (at, room) = (tipShowRect.AnchoredPosition, Object.Rect.Size / 2 - menu.Size / 2 - new Vector2(Margin));
        var aside = tipShowRect.Size.X / 2 + Gap + menu.Size.X / 2;
        var x = at.X + aside <= room.X ? at.X + aside : at.X - aside;
        menu.AnchoredPosition = Vector2.Clamp(new(x, at.Y), -room, room);
    }

    void SetFriendBt() => addOrDeleteFriendText.Text = isAddFriend ? "已申请" : IsFriend ? "删除好友" : "添加好友";

    void AddFriend()
    {
        if (isAddFriend) Ui.ShowMessage("请勿重复申请");
        else if (!Friendship.IsBlocked(targetUserId)) ZServer.instance!.Call("ApplyAddFriend", (code, _) =>
        {
            if (code != 0 || this.Live() is null) return;
            isAddFriend = true;
            SetFriendBt();
        }, targetUserId);
    }

    void DeleteFriend() => Friendship.End(targetUserId, () =>
    {
        Ui.DialogOpen("删除好友成功");
        this.Live()?.Object.Destroy();
    });

    void Block()
    {
        if (Player.isInBlackFriendList(targetUserId)) Ui.ShowMessage("该玩家已在黑名单内");
        else Ui.DialogOpen("确定要把该玩家移入黑名单么?", () => ZServer.instance!.Call("AddUserBlackList", (code, _) =>
        {
            if (code == 0) Ui.StartRoutine(LoadBlackListData(targetUserId));
            else Ui.ShowMessage("添加黑名单失败!");
        }, targetUserId));
    }

    /// <summary>The player disappears from the chat at once, with all that the two wrote to each other.</summary>
    IEnumerator LoadBlackListData(int blocked)
    {
        const string Mask = "MessageTip.LoadBlackListData";
        Ui.OpenWaitingMask(name: Mask);
        QelRequest[] changed =
            [Player.GetBlackFriendData(mask: false), Player.FlushFriendList(), Player.FlushApplyFriendsList(static () => FriendDialog.current?.ApplyFriends())];
        foreach (var list in changed) yield return list;
        WCFriendMessage.ClearFriendMessageById(blocked);
        WorldChatPanel.current?.FlushData();
        Ui.ShowMessage("添加黑名单成功!");
        this.Live()?.Object.Destroy();
        Ui.CloseWaitingMask(Mask);
    }

    void ShowProfile()
    {
        var open = NewUserInfoDialog.current;
        if (open is { IsMe: false }) Ui.ShowMessage(Language.Get(CloseProfileFirst));
        else ZServer.instance!.Call("GetUser", (code, user) =>
        {
            if (code != 0 || user is not Hashtable { Count: > 0 })
            {
                Ui.ShowMessage(Language.Get(ProfileClosed));
                return;
            }
            if (open.Live() is { } left) NewUserInfoDialog.USER_INFO_STACK.Add(left.TargetUserId);
            Ui.NewUserInfoDialog(targetUserId);
            this.Live()?.Object.Destroy();
        }, targetUserId);
    }
}
