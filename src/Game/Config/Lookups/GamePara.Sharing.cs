using System.Globalization;

namespace Keepfall.Game;

/// <summary>The moments at which the game offers to share something.</summary>
public static partial class GamePara
{
    const string SharedDayKey = "UserinfoIsShare";

    /// <summary>Offers good players once a day to share their profile.</summary>
    public static void CheckAndShowUserInfoShare()
    {
        if (ZUserData.instance is not { } player || player.GetMaxWeiWang() < SHARE_LIMIT) return;
        var wasAsked = DateTime.TryParse(JRedPointTools.GetString(SharedDayKey), CultureInfo.InvariantCulture, out var last);
        if (wasAsked && JExtensioon.CurrentTimeContrastTimeIsOneDay(last)) return;
        ZUITool.instance?.OpenSharePanel(ShareType.个人详情分享, false);
        JRedPointTools.SetString(SharedDayKey, GetServerTime().ToString("s", CultureInfo.InvariantCulture));
    }

    /// <summary>The same, but only right after a certain number of wins in a row.</summary>
    public static void CheckBattleCountUserinfoShare()
    {
        if (SHARE_MEIRI != 0 && ZUserData.instance?.GetUser().GetVal("continuewin", 0) == SHARE_MEIRI) CheckAndShowUserInfoShare();
    }

    /// <summary>Offers to share the castle when it has reached certain levels.</summary>
    public static void CheckCastleUpgradeShare(int grade)
    {
        if (!SHARE_ZHANTA.Contains(grade)) return;
        if (PartWidget.instance is { } editor)
        {
            editor.CastleShare();
            return;
        }
        if (ZUserData.instance is not { } player) return;
        var layout = player.GetPlayedCastleData(WidgetEntranceType.正常界面);
        ZUITool.instance?.OpenSharePanel(ShareType.战塔界面分享, false, layout, player.GetPlayedCastleLevel(), player.GetPlayedCastleSkin());
    }

    public static string? GetHeroShareUrl(int roleId) => nfrole[roleId.ToString()].GetVal<string>("new_get_role_share_url");

    public static bool HeroIsHaveShare(int roleId) => !GetHeroShareUrl(roleId).IsNullOrEmpty();
}
