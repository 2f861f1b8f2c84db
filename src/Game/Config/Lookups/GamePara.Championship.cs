using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>When the championship is open, its chests, and the hero that everyone may try there.</summary>
public static partial class GamePara
{
    /// <summary>Everybody may play this hero in the championship.</summary>
    public const int FreeHero = 100007;

    /// <summary>Whether the championship is open at this time of day. Of a span over midnight only the hours before midnight count.</summary>
    public static bool IsJbsStartTime()
    {
        var (now, start, end) = (GetServerTimeOfDay(), TimeOfDay(GetJbsStartTime()), TimeOfDay(Championship("day_end_time")));
        return start < now && (now < end || end < start);
    }

    public static string GetJbsTimeSetion() => $"{OnTheWall(GetJbsStartTime())}-{OnTheWall(Championship("day_end_time"))}";

    public static string GetJbsStartTime() => Championship("day_start_time");

    public static bool CheckJbsActiveOpen()
    {
        var (now, settings) = (GetServerTime(), ZUserData.instance?.TrophyConfig);
        return settings.GetVal<DateTime>("start_date") <= now && now <= settings.GetVal<DateTime>("end_date");
    }

    public static bool TodayIsWeekDay(DayOfWeek dayOfWeek) => GetServerTime().DayOfWeek == dayOfWeek;

    /// <summary>The chest for a number of wins.</summary>
    public static Hashtable GetJBSBoxDate(int WinCount) => JBS_BOX_CONFIG[WinCount];

    public static int GetJBSBoxID(int WinCount) => GetJBSBoxDate(WinCount).GetVal("id", 0);

    /// <summary>The hero that can be tried now, or 0. He is lent only on the days of that format, or his picture would hide the required skills.</summary>
    public static int GetTryoutHero()
    {
        var (now, format) = (GetServerTime(), ZUserData.instance?.TrophyConfig.GetVal("formatid", JBSBattleType.正常战斗));
        return format == JBSBattleType.可用特殊英雄 && JBS_HERO_TRYOUT_START_TIME < now && now < JBS_HERO_TRYOUT_END_TIME ? JBS_TRYOUT_HERO : 0;
    }

    /// <summary>Whether the player may choose this hero on the screens of the championship without owning him.</summary>
    public static bool IsLentHero(int hero) => IsTryoutHero(hero) || widgetEntranceType == WidgetEntranceType.锦标赛 && hero == FreeHero;

    public static bool IsTryoutHero(int heroid) => widgetEntranceType == WidgetEntranceType.锦标赛 && heroid == GetTryoutHero();

    /// <summary>The first and the last day of the trial, such as 05.01-05.07.</summary>
    public static string HeroTryoutTimeStr() =>
        string.Create(CultureInfo.InvariantCulture, $"{JBS_HERO_TRYOUT_START_TIME:MM.dd}-{JBS_HERO_TRYOUT_END_TIME.AddDays(-1):MM.dd}");

    static string Championship(string setting) =>
        ZUserData.instance?.TrophyConfig.GetVal<string>(setting) ?? throw new KeyNotFoundException("the championship has no " + setting);
}
