using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What friends can do with each other, for all places that show them.</summary>
static class Friendship
{
    /// <summary>The values of "is_online".</summary>
    public const int Free = 0, InGame = 1, Offline = 2;

    const int FriendlyDuel = 0;

    public static bool IsFriend(int id) => ZUserData.instance!.myFriends.GetData(id, "id") is not null;

    /// <summary>Calls a friend to a duel, or says why that isn't possible now.</summary>
    /// <param name="friend">"id", "is_online" and "fight", which is 0 for somebody who takes no invitations.</param>
    /// <param name="then">Runs when another one may be called. The argument is false if the friend wasn't free.</param>
    public static void Invite(Hashtable friend, Action<bool> then)
    {
        if (Ui.CheckMatchStateTips())
        {
            then(true);
            return;
        }
        var (id, status) = (friend.GetVal("id", 0), friend.GetVal("is_online", Offline));
        if (status == Free && friend.GetVal("fight", 0) != 0)
        {
            ZSoundTool.PlaySound("Panel_Open");
            ZUserData.InviteSomeBodyToFight((code, _) =>
            {
                then(true);
                if (code == 0) ZUITool.instance?.OpenMyInviteDialog(id);
            }, id, FriendlyDuel);
            return;
        }
        if (status == InGame) Ui.ShowMessage("玩家正在游戏中无法约战");
        else if (status == Free) Ui.DialogOpen("该玩家拒绝约战邀请");
        else Ui.ShowMessage("离线玩家无法约战");
        then(false);
    }

    /// <summary>Asks somebody to become a friend.</summary>
    /// <param name="then">Also runs after a refusal. The argument says whether he was asked.</param>
    public static void Ask(int id, Action<bool> then)
    {
        if (IsBlocked(id)) then(false);
        else ZServer.instance!.CallWithoutMask("ApplyAddFriend", (code, _) =>
        {
            if (code == 0) Ui.DialogOpen("发送好友申请成功");
            then(code == 0);
        }, id);
    }

    /// <summary>Whether the player has blocked somebody, who can't become a friend then. It tells him so.</summary>
    public static bool IsBlocked(int id)
    {
        var isBlocked = Player.isInBlackFriendList(id);
        if (isBlocked) Ui.ShowMessage("该玩家已在您的黑名单内");
        return isBlocked;
    }

    /// <summary>Ends a friendship after a question.</summary>
    public static void End(int friend, Action ended)
    {
        Ui.DialogOpen("是否要删除该好友？", () => ZServer.instance!.CallWithoutMask("DeleteFriend", Answer, friend), cancelBtn: true);

        void Answer(int code, object? data)
        {
            if (code != 0)
            {
                Ui.DialogOpen("删除好友失败");
                return;
            }
            WCFriendMessage.ClearFriendMessageById(friend);
            WorldChatPanel.current?.DeleteTargetFriend(friend);
            Player.FlushFriendList();
            ended();
        }
    }
}
