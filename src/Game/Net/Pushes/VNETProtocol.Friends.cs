/*
 * Keeps the friend lists and friend messages in step with the server's pushes. The handlers change
 * local data or request a list again. They then update the open friend dialog or, failing that,
 * the world chat panel.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>Somebody asks to become a friend.</summary>
    static void RefreshNewFriendApply() => ZUserData.instance?.FlushApplyFriendsList(static () => FriendDialog.current?.ApplyFriends());

    void AgreeNewFriend(Hashtable friend)
    {
        ZUITool.instance?.ShowMessage(friend.GetVal("name", "") + "同意了你的好友请求");
        if (ZUserData.instance is not { } player) return;
        // He may be in the list already, and would then appear twice.
        if (!Friendship.IsFriend(friend.GetVal("id", 0))) player.myFriends.Add(friend);
        player.applyFriends?.RemoveData(friend.GetVal("id", 0), "id");
        if (FriendDialog.current is { } dialog)
        {
            dialog.ShowAgreeFriend();
            // The dialog may be gone when the reply comes, so it is checked again then.
            if (!dialog.ShowsMyFriends) player.GetAllFriendList((_, _) => dialog.Live()?.ApplyFriends());
        }
        else if (WorldChatPanel.current is { } chat) chat.AddTargetFriend();
        else player.GetAllFriendList();
    }

    void DeleteFriend(int userId)
    {
        WCFriendMessage.ClearFriendMessageById(userId);
        // A dialog that shows something else does not count here, and the next branches apply.
        if (FriendDialog.current is { ShowsMyFriends: true } dialog) StartRoutine(dialog.LoadMyFriends());
        else if (WorldChatPanel.current is { } chat) chat.DeleteTargetFriend(userId);
        else ZUserData.instance?.GetAllFriendList();
    }

    /// <summary>What friends wrote while the player was away, or just now.</summary>
    static void NoticeFriendChat(List<Hashtable> messages)
    {
        WCFriendMessage.GetFriendMessageToLocal();
        // Recorded oldest first; a message without a time counts as 0 and so comes before the
        // others.
        foreach (var message in messages.OrderBy(message => message.GetVal("send_time", 0L))) WCFriendMessage.RecordWCFriendMessage(message);
    }
}
