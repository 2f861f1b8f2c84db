using System.Globalization;

namespace Keepfall.Game;

/// <summary>When the duel, the raid, the coin challenge and the guild war are open.</summary>
public static partial class GamePara
{
    public static bool JudgeDuelTime() => _duelOpenTime.Any(JExtensioon.CurrentTimeInTimeSpan);

    /// <summary>Whole seconds until it closes; 0 while it is closed.</summary>
    public static int DuelTimeLeft() =>
        _duelOpenTime.Find(JExtensioon.CurrentTimeInTimeSpan) is [_, var end] ? (int)(end - GetServerTimeOfDay()).TotalSeconds : 0;

    /// <summary>The duel under way or the next one, such as 18:00-20:30.</summary>
    public static string GetLatelyDuelStartTime()
    {
        var now = GetServerTimeOfDay();
        var duel = _duelOpenTime.Find(duel => now < duel[1]) ?? _duelOpenTime[0];
        return string.Create(CultureInfo.InvariantCulture, $"{OnTheWall(duel[0]):hh\\:mm}-{OnTheWall(duel[1]):hh\\:mm}");
    }

    public static string CoinChallengeHours => string.Join('-', _coinChallengeOpenArea.Select(static time => OnTheWall(time).ToString(@"hh\:mm")));

    public static string RaidHours =>
        pve_boss_openTimes.Select(static span => $@"{OnTheWall(span.Start.TimeOfDay):hh\:mm}-{OnTheWall(span.End.TimeOfDay):hh\:mm}").Join(',');

    public static bool JudgeCoinChallengeTime() => _coinChallengeOpenArea is [_, _, ..] span && span.CurrentTimeInTimeSpan();

    public static CoinChallengeData GetCoinChallengeConf(CoinChallengeWidget.CoinChallengeDiffculty coinChallengeDiffculty) =>
        _coinChallengeConf[coinChallengeDiffculty];

    /// <summary>What the player's own clock shows at that time of the server's day.</summary>
    public static TimeSpan OnTheWall(TimeSpan timeOfDay) => Device.OnTheWall(GetServerTime().Date + timeOfDay).TimeOfDay;

    /// <param name="hour">Such as 20:00. Where both clocks agree, it stays as it is written.</param>
    static string OnTheWall(string hour)
    {
        var time = TimeOfDay(hour);
        var here = OnTheWall(time);
        return (here - time).Ticks % TimeSpan.TicksPerDay == 0 ? hour : here.ToString(@"hh\:mm");
    }

    static TimeSpan TimeOfDay(string hour) => hour == "24:00" ? TimeSpan.FromDays(1) : DateTime.Parse(hour, CultureInfo.InvariantCulture).TimeOfDay;

    /// <summary>Sets the dates of the guild war to the one on that day, or to the next one.</summary>
    public static void FlushUnionWarStartTime(DateTime dateTime)
    {
        var (first, cycle) = (_unionWarStartDate.Date, _unionWarDayInterval + 1);
        var days = Math.Max(0, (dateTime.Date - first).Days);
        var day = first.AddDays((days + cycle - 1) / cycle * cycle);
        (unionWarStartDate, unionWarEndDate) = (day.AddHours(_unionWarStartDayOfHour), day.AddHours(_unionWarEndDayOfHour));
    }

    public static bool UnionWarIsStart()
    {
        var now = GetServerTime();
        return unionWarStartDate <= now && now <= unionWarEndDate;
    }

    /// <summary>When the guild war next begins or ends.</summary>
    public static DateTime UnionWarLatelyFlushDateTime() => _UnionWarLatelyFlushDateTime(GetServerTime());

    /// <summary>The same. If the known war is over, searches the next one from the given day on.</summary>
    public static DateTime _UnionWarLatelyFlushDateTime(DateTime dateTime)
    {
        var now = GetServerTime();
        for (; now >= unionWarEndDate; dateTime = dateTime.AddDays(1)) FlushUnionWarStartTime(dateTime);
        return now < unionWarStartDate ? unionWarStartDate : unionWarEndDate;
    }
}
