namespace Keepfall.Game;

/// <summary>Small services for all screens.</summary>
public sealed partial class ZUITool
{
    // Indexed by quality; 0 is the fallback.
    static readonly Color[] qualityColors = Colors("000000", "6CEAB6", "6AC9FF", "E2A5FF", "FFE168", "FFA07A");
    static readonly Color[] skillLevelColors = Colors("000000", "B2FFDF", "A4EFFF", "ECC6FF", "FFEE7E", "E4F2EF");

    /// <summary>The player's points and best points before a won duel was counted, for the screens that show the change.</summary>
    [RunTime] public int? oldWeiWang, oldMaxWeiWang;

    public static Color Quality2Color(int quality) => ColorOf(qualityColors, quality);

    /// <summary>The colour of a skill's level.</summary>
    public static Color Quality2SkillLvTetxColor(int quality) => ColorOf(skillLevelColors, quality);

    /// <summary>Lets the device vibrate if the player switched that on.</summary>
    public static void Vibrate(VibrateType type)
    {
        if (Settings.Int("shake") != 0) Device.Vibrate((int)type);
    }

    /// <summary>A sound name from the column <paramref name="key"/> of the hero's skin; null if it has none.</summary>
    /// <param name="skinId">-1 for the skin that the hero wears.</param>
    public static string? GetCurrentHeroSound(string key, int skinId = -1)
    {
        if (ZUserData.instance is not { } player) return null;
        if (skinId == -1) skinId = player.GetHeroWearSkin(player.userInfo.GetVal(player.matchType == "trophy" ? "job_formation" : "nowformation", 0));
        return GamePara.GetSkinTemplate(skinId).GetVal<string>(key);
    }

    /// <summary>Opens a web page outside the game; one whose address begins with a slash lies on the login server.</summary>
    /// <param name="over">Runs when the page is open, or the player has refused.</param>
    public static void OpenURL(string address, Action? over)
    {
        WXSDKTool.MyOpenUrl(MainServer.AddressOf(address));
        if (over is not null) Question.WhenAnswered(over);
    }

    public static void OpenURL(string address) => OpenURL(address, null);

    /// <summary>Starts the purchase of a shop entry for money, unless a match search runs.</summary>
    public void OpenRePayPanel(int shopId)
    {
        if (!CheckMatchStateTips()) WXSDKTool.current?.BuyRMBItem(shopId, 0);
    }

    static Color[] Colors(params string[] colors) => Array.ConvertAll(colors, color => color.HexStringToColor());

    static Color ColorOf(Color[] colors, int quality) => colors[quality > 0 && quality < colors.Length ? quality : 0];
}
