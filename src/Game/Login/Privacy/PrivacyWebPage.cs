namespace Keepfall.Game;

/// <summary>An entry that opens the browser and leaves the dialog as it is: the whole privacy policy, or the list of kits.</summary>
public sealed class PrivacyWebPage : PrivacySettingBase
{
    public bool listsKits;

    /// <summary>The parameter table may name another address than the maker's own page.</summary>
    public override void Open()
    {
        var (given, path) = listsKits ? (GamePara.SDK_URL, LegalTexts.KitsPath) : (GamePara.PRIVACY_URL, LegalTexts.PrivacyPath);
        ZUITool.OpenURL(string.IsNullOrEmpty(given) ? LegalTexts.Page(path) : given);
    }
}
