namespace Keepfall.Game;

/// <summary>The permissions for location, device and storage, which the system's settings manage.</summary>
public sealed class PrivacySelfInfo : PrivacySettingBase
{
    public void OpenAppSetting() => WXSDKTool.OpenAppSetting();
}
