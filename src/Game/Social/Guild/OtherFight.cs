using System.Collections;

namespace Keepfall.Game;

/// <summary>A member's offer to fight in the guild's chat, which another member takes up and the player himself withdraws.</summary>
public sealed class OtherFight : Component
{
    const int InGuild = 1, NotAccepted = 865;
    const string Mask = "OtherFight.Accept";

    public Button acceptFight = null!, infoBt = null!, cancelBtn = null!;

    Hashtable userInfo = [];

    /// <summary>Who offers.</summary>
    public int enemyId => userInfo.GetVal("user_id", 0);

    public void Load(Hashtable offer)
    {
        userInfo = offer;
        Get<PersonView>()!.Load(offer);
        cancelBtn.Object.Active = enemyId == ZUserData.instance?.userId;
        acceptFight.Object.Active = !cancelBtn.Object.Active;
    }

    /// <summary>The room that the server opens starts the fight.</summary>
    public void OnClickAccept()
    {
        if (ZUITool.instance!.CheckMatchStateTips()) return;
        // Nobody offers a fight of his own while this one begins.
        ZUITool.instance.OpenWaitingMask(name: Mask);
        ZServer.instance!.CallWithoutDialog("AcceptFriendToFight", static (code, _) =>
        {
            ZUITool.instance?.CloseWaitingMask(Mask);
            if (code != 0) ZUITool.instance?.ShowMessage(Language.Get(NotAccepted));
        }, enemyId, InGuild);
    }

    protected override void OnWake()
    {
        acceptFight.Clicked += OnClickAccept;
        cancelBtn.Clicked += CancelFight.OpenCancelFight;
        infoBt.Clicked += () => ZUITool.instance?.OpenMessageTip(enemyId, infoBt.Object.Rect, userInfo);
    }
}
