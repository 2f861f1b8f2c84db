namespace Keepfall.Game;

/// <summary>The last page of a deletion.</summary>
public sealed class AffirmClose : PrivacySettingBase
{
    public void ClickAffirmBt() => WXSDKTool.current?.CloseAccount();
}
