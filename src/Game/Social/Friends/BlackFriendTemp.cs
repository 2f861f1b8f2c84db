/*
 * Adds unblocking to the common row: after a confirmation the server is asked, and on success the
 * row leaves the blocked list.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody whom the player has blocked.</summary>
public sealed class BlackFriendTemp : FriendTemp
{
    const int Removed = 857;

    public Button btn_remove = null!;

    public void OnClickRemove() => Ui.DialogOpen("是否要移除黑名单?", () => Ask("RemoveBlackFriend", person =>
    {
        ZUITool.instance?.ShowMessage(Language.Get(Removed));
        // The chat filters by the block list, so it is redrawn only in the callback of the reload.
        Player.GetBlackFriendData(() => WorldChatPanel.current?.FlushData());
        Leave(person, FriendDialog.FriendType.blackFriend);
    }, "移除黑名单失败"), cancelBtn: true);

    protected override void OnWake()
    {
        base.OnWake();
        btn_remove.Clicked += OnClickRemove;
    }
}
