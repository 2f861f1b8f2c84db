/*
 * Opens the share panel behind a row of checks and keeps it in a field, so that closing can
 * destroy it and clear the reference.
 */
namespace Keepfall.Game;

public sealed partial class ZUITool
{
    /// <summary>The open share panel.</summary>
    public MySharePanel? mySharePanel;

    /// <summary>Offers to share something; null where that isn't possible now.</summary>
    public MySharePanel? OpenSharePanel(ShareType shareType, bool isCheckTime, params object?[] parameters)
    {
        const int NothingToShare = 663;
        if (CheckMatchStateTips() || ZUserData.instance is not { } player || !player.SystemIsUnlock(SystemType.分享)) return null;
        // For this share type the first parameter must be an int, since it is unboxed here; other
        // types skip the check.
        if (shareType == ShareType.英雄界面分享 && !GamePara.HeroIsHaveShare((int)parameters[0]!))
        {
            ShowMessage(Language.Get(NothingToShare));
            return null;
        }
        if (!player.isShare) return null;
        mySharePanel = Open<MySharePanel>();
        mySharePanel?.Load(shareType, parameters);
        return mySharePanel;
    }

    public void CloseShareDialog()
    {
        mySharePanel.Live()?.Object.Destroy();
        mySharePanel = null;
        ZSoundTool.PlayUISound(UISoundType.关闭按钮);
    }
}
