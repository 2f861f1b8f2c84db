using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>When the arenas are open: the parameter "leitai_open_time", such as 0:00-23:55.</summary>
static class ArenaHours
{
    static readonly Lazy<TimeOnly[][]> periods = new(static () =>
    [
        .. from period in Tables.Parameters.Text("leitai_open_time").Split('|')
           select Array.ConvertAll(period.Split('-'), static time => TimeOnly.Parse(time, CultureInfo.InvariantCulture)),
    ]);

    /// <summary>Until the arenas close; zero while they are closed.</summary>
    public static TimeSpan Left(DateTimeOffset now)
    {
        var time = TimeOnly.FromTimeSpan(now.TimeOfDay);
        return Array.Find(periods.Value, period => period[0] <= time && time < period[1]) is [_, var end] ? end - time : default;
    }
}
