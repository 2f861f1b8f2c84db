namespace Keepfall.Game;

/// <summary>The server's clock, by which all deadlines go. Its times are those of <see cref="Device.Offset"/>.</summary>
public static partial class GamePara
{
    /// <summary>Seconds that the server's clock is ahead of this device's.</summary>
    public static double serverTimeDiff;

    static DateTime Epoch => DateTimeOffset.UnixEpoch.ToOffset(Device.Offset).DateTime;

    public static void SetServerTime(DateTime time) => serverTimeDiff = (time - Device.Now).TotalSeconds;

    public static DateTime GetServerTime() => Server(Device.Now);

    /// <summary>What the server's clock shows when this device's shows the given time.</summary>
    public static DateTime Server(DateTime time) => time.AddSeconds(serverTimeDiff);

    public static TimeSpan GetServerTimeOfDay() => GetServerTime().TimeOfDay;

    /// <summary>Whole seconds, rounded up; 0 once the time has come.</summary>
    public static int SecondsUntil(DateTime time) => (int)Math.Max(0, Math.Ceiling((time - GetServerTime()).TotalSeconds));

    public static long GetServerTimeTick() => TimeToTimeStamp(GetServerTime());

    /// <summary>The whole Unix seconds of a time.</summary>
    public static long TimeToTimeStamp(DateTime time) => (long)(time - Epoch).TotalSeconds;

    /// <remarks>Servers date what never happened to the first of all days. West of Greenwich it begins before the first time that there is.</remarks>
    public static DateTime TimeStampToTime(long timeStamp) => Epoch.AddSeconds(Math.Max(timeStamp, TimeToTimeStamp(DateTime.MinValue)));

    /// <summary>How long ago a time was, such as 5小时前. The most is 1天前.</summary>
    public static string GetOfflineHowLongStr(DateTime time) => (GetServerTime() - time) switch
    {
        { Days: > 0 } => "1天前",
        { Hours: > 0 and var hours } => hours + "小时前",
        { Minutes: > 0 and var minutes } => minutes + "分钟前",
        { Seconds: > 0 and var seconds } => seconds + "秒钟前",
        _ => "",
    };
}
