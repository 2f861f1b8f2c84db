/*
 * Lets the player send a friend request, with a message, to somebody recommended or found. A click
 * passes several checks, then InputTextDialog supplies the message and Ask sends it. The
 * "hasApplyed" entry in the person's table decides both the look of the button and whether another
 * request is refused.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Somebody who could become a friend: recommended, or found by the search.</summary>
public sealed class RecFriendTemp : FriendTemp
{
    const int RequestTexts = 1374, Sent = 856;

    public Button btn_apply = null!;
    public Label text_apply = null!;

    public override void Load(object friend)
    {
        base.Load(friend);
        ShowWhetherAsked();
    }

    /// <summary>
    /// The checks run from the friendship itself down to the repeated request, and the first that
    /// applies ends the click. A missing "apply" reads as 0, which counts as refusing requests.
    /// </summary>
    public void OnClickApply()
    {
        // Residents accept at once, and somebody may stand in the list and in the search.
        if (Friendship.IsFriend(friendId)) Ui.ShowMessage("你们已经是好友了");
        else if (Friendship.IsBlocked(friendId)) return;
        else if (data.GetVal("apply", 0) == 0) Ui.DialogOpen("该玩家拒绝好友申请");
        else if (data.GetVal("hasApplyed", 0) == 1) Ui.ShowMessage("请勿重复申请");
        else InputTextDialog.OpenInputTextDialog(RequestTexts, message => Ask("ApplyAddFriend", person =>
        {
            // The mark goes into the person's table, so it lasts even if this row is gone by the
            // time the reply comes; only the redraw needs a live row.
            person["hasApplyed"] = 1;
            ZUITool.instance?.ShowMessage(Language.Get(Sent));
            this.Live()?.ShowWhetherAsked();
        }, null, message));
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_apply.AddListener(OnClickApply, "Btn_TagSwitch");
    }

    void ShowWhetherAsked()
    {
        var asked = data.GetVal("hasApplyed", 0) == 1;
        text_apply.Text = asked ? "已申请" : "申请";
        btn_apply.Get<Image>()!.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, asked ? "button-stone" : "button-positive");
    }
}
