namespace Keepfall.Game;

/// <summary>The configuration tables and what is worked out from them; here the server's time.</summary>
public static partial class GamePara
{
    /// <summary>Seconds that the server's clock is ahead of this device's.</summary>
    public static double serverTimeDiff;

    public static void SetServerTime(DateTime time) => serverTimeDiff = (time - DateTime.Now).TotalSeconds;

    public static DateTime GetServerTime() => DateTime.Now.AddSeconds(serverTimeDiff);

    public static TimeSpan GetServerTimeOfDay() => GetServerTime().TimeOfDay;

    /// <summary>Unix seconds as a reading of this device's clock.</summary>
    public static DateTime TimeStampToTime(long timeStamp) => DateTime.UnixEpoch.ToLocalTime().AddSeconds(timeStamp);
}
