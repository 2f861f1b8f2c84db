namespace Keepfall.Game;

/// <summary>Opens a web page instead of a page in the dialog: the full privacy policy, or the list of third-party kits.</summary>
public sealed class PrivacyWebPage : PrivacySettingBase
{
    public bool listsKits;

    /// <summary>An address in the parameter table replaces the page on the game's own web site.</summary>
    public override void Open()
    {
        var (given, path) = listsKits ? (GamePara.SDK_URL, LegalTexts.KitsPath) : (GamePara.PRIVACY_URL, LegalTexts.PrivacyPath);
        ZUITool.OpenURL(string.IsNullOrEmpty(given) ? LegalTexts.Page(path) : given);
    }
}
