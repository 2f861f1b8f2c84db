namespace Keepfall.Game;

/// <summary>The notice before an account is deleted. Its box can only be ticked after the agreement was read.</summary>
public sealed class PrivacyLogout : PrivacySettingBase
{
    /// <summary>The tick.</summary>
    public SceneObject right_game = null!;

    public UserAgreement agreement = null!;

    public bool isConsent => right_game.Active;

    public void OnClickSkipLogout() => Dialog.OpenDisplay(PrivacyDisplayType.游戏账号注销协议);

    public void OnClickConsent()
    {
        if (agreement.IS_READ) right_game.Active = !isConsent;
        else OnClickSkipLogout();
    }

    public void OnClickNext()
    {
        if (isConsent) Dialog.OpenDisplay(PrivacyDisplayType.身份验证);
        else ZUITool.instance?.ShowMessage("请先确认并勾选注销协议");
    }
}
