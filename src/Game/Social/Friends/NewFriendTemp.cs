using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody who asks to become a friend.</summary>
public sealed class NewFriendTemp : FriendTemp
{
    public Button btn_accept = null!, btn_ignore = null!;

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

    protected override string SecondLine() => "验证信息：" + data.GetVal("apply_msg", "");

    void Answered(Hashtable person)
    {
        Player.applyFriends?.RemoveData(person.GetVal("id", 0), "id");
        Leave(person, FriendDialog.FriendType.newFriend);
    }
}
