namespace Keepfall.Game;

/// <summary>The last page before an account is deleted.</summary>
public sealed class AffirmClose : PrivacySettingBase
{
    public void ClickAffirmBt() => WXSDKTool.current?.CloseAccount();
}
