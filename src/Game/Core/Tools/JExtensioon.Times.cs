namespace Keepfall.Game;

public static partial class JExtensioon
{
    /// <summary>The Unix time now: in seconds if <paramref name="bflag"/>, else in milliseconds.</summary>
    public static long GetTimeStamp(bool bflag)
    {
        var span = Device.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch;
        return (long)Math.Round(bflag ? span.TotalSeconds : span.TotalMilliseconds);
    }

    /// <summary>A Unix time stamp as local time.</summary>
    public static DateTime _TimestampToDateTime(long timestamp) => GamePara.TimeStampToTime(timestamp);

    /// <summary>Seconds since 1970, without time zone conversion.</summary>
    public static long DateTimeToTimestamp(DateTime dateTime) => (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static bool ContrastTimeIsOneDay(long startTimestamp, long endTimestamp) =>
        _TimestampToDateTime(startTimestamp).Date == _TimestampToDateTime(endTimestamp).Date;

    public static bool CurrentTimeContrastTimeIsOneDay(long timestamp) => CurrentTimeContrastTimeIsOneDay(_TimestampToDateTime(timestamp));

    /// <summary>Whether the time is on the server's current date.</summary>
    public static bool CurrentTimeContrastTimeIsOneDay(DateTime time) => time.Date == GamePara.GetServerTime().Date;

    /// <summary>Whole days from the second time to the first.</summary>
    public static int OverTimeForDay(DateTime startTime, DateTime endTime) => (startTime - endTime).Days;

    /// <summary>The number of the server's day when the start day counts as day 1.</summary>
    public static int CurrentOverTimeForDay(DateTime startTime) => OverTimeForDay(GamePara.GetServerTime().Date.AddDays(1), startTime.Date);

    public static int CurrentOverTimeForDay(long timestamp) => CurrentOverTimeForDay(_TimestampToDateTime(timestamp));

    /// <summary>Whether the server's time of day lies strictly between the list's first two entries.</summary>
    public static bool CurrentTimeInTimeSpan(this IList<TimeSpan> timeSpans)
    {
        var now = GamePara.GetServerTimeOfDay();
        return now > timeSpans[0] && now < timeSpans[1];
    }

    /// <summary>The next refresh: today's first hour of the list that is still to come, else its first entry tomorrow.</summary>
    public static DateTime GetLatelyTime(DateTime nowTime, IList<int> HoursList)
    {
        foreach (var hour in HoursList)
        {
            var time = nowTime.Date.AddHours(hour);
            if (time > nowTime) return time;
        }
        return nowTime.Date.AddDays(1).AddHours(HoursList[0]);
    }

    public static int GetLatelySecond(IList<int> HoursList)
    {
        var now = GamePara.GetServerTime();
        return (int)(GetLatelyTime(now, HoursList) - now).TotalSeconds;
    }
}
