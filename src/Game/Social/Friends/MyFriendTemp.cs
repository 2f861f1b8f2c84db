/*
 * Gives a friend's row its duel and delete buttons, both of which leave the work to Friendship.
 * canInvite drops further clicks until Invite calls back.
 */
namespace Keepfall.Game;

/// <summary>A friend, whom the player can call to a duel.</summary>
public sealed class MyFriendTemp : FriendTemp
{
    public Button btn_inviteWar = null!, btn_delete = null!;

    bool canInvite = true;

    public void OnClickInviteWar()
    {
        if (!canInvite) return;
        canInvite = false;
        Friendship.Invite(data, wasFree =>
        {
            canInvite = true;
            if (!wasFree) FriendDialog.current?.FlushMyFriendsStatus();
        });
    }

    public void OnClickDelete()
    {
        // Held in a local because the callback runs only after a question and a server reply, when
        // data may have changed.
        var friend = data;
        Friendship.End(friendId, () => Leave(friend, FriendDialog.FriendType.myFriend));
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_inviteWar.Clicked += OnClickInviteWar;
        btn_delete.Clicked += OnClickDelete;
    }
}
