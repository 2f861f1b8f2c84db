using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A friend, whom the player can call to a duel.</summary>
public sealed class MyFriendTemp : FriendTemp
{
    const int FriendlyDuel = 0;

    public Button btn_inviteWar = null!, btn_delete = null!;

    bool canInvite = true;

    public void OnClickInviteWar()
    {
        if (Ui.CheckMatchStateTips()) return;
        if (status == Free && data.GetVal("fight", 0) != 0)
        {
            Invite();
            return;
        }
        if (status == InGame) Ui.ShowMessage("玩家正在游戏中无法约战");
        else if (status == Free) Ui.DialogOpen("该玩家拒绝约战邀请");
        else Ui.ShowMessage("离线玩家无法约战");
        FriendDialog.current?.FlushMyFriendsStatus();
    }

    public void OnClickDelete() => Ui.DialogOpen("是否要删除该好友？", () => Ask("DeleteFriend", friend =>
    {
        Player.FlushFriendList();
        Leave(friend);
    }, "删除好友失败"), cancelBtn: true);

    protected override void OnWake()
    {
        base.OnWake();
        btn_inviteWar.Clicked += OnClickInviteWar;
        btn_delete.Clicked += OnClickDelete;
    }

    void Invite()
    {
        if (!canInvite) return;
        canInvite = false;
        ZSoundTool.PlaySound("Panel_Open");
        var invited = friendId;
        ZUserData.InviteSomeBodyToFight((code, _) =>
        {
            canInvite = true;
            if (code == 0) ZUITool.instance?.OpenMyInviteDialog(invited);
        }, invited, FriendlyDuel);
    }
}
