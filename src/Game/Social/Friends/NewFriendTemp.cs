/*
 * Shows a friend request with its message and lets the player accept or ignore it. Both buttons
 * send a call through Ask and end in Answered, which takes the person out of the cached requests
 * and then removes the row; accepting refreshes the friend list before that.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody who asks to become a friend.</summary>
public sealed class NewFriendTemp : FriendTemp
{
    public Button btn_accept = null!, btn_ignore = null!;

    /// <summary>What he wrote with it.</summary>
    public Label message = null!;

    public override void Load(object friend)
    {
        base.Load(friend);
        message.Text = data.GetVal("apply_msg", "") is { Length: > 0 } text ? "验证信息：" + text : "";
    }

    /// <summary>
    /// The rest waits for the refreshed friend list, so ShowAgreeFriend runs when the new friend
    /// can already be in it.
    /// </summary>
    public void OnClickAccept() => Ask("AgreeFriend", person => Player.FlushFriendList(() =>
    {
        ZUITool.instance?.ShowMessage("添加成功");
        FriendDialog.current?.ShowAgreeFriend();
        Answered(person);
    }));

    public void OnClickIgnore() => Ask("RefuseFriend", Answered);

    protected override void OnWake()
    {
        base.OnWake();
        btn_accept.Clicked += OnClickAccept;
        btn_ignore.Clicked += OnClickIgnore;
    }

    void Answered(Hashtable person)
    {
        Player.applyFriends?.RemoveData(person.GetVal("id", 0), "id");
        Leave(person, FriendDialog.FriendType.newFriend);
    }
}
