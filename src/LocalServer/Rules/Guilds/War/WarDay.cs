using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>A day on which guilds are at war, with its hours.</summary>
readonly record struct WarDay(DateOnly Date, DateTimeOffset Start, DateTimeOffset End)
{
    /// <summary>The war that goes on at that time, if any.</summary>
    public static WarDay? At(DateTimeOffset now)
    {
        var date = DateOnly.FromDateTime(now.DateTime);
        var first = DateOnly.Parse(Tables.Parameters.Text("game_start_time"), CultureInfo.InvariantCulture);
        if ((date.DayNumber - first.DayNumber) % (Tables.Parameters.Int("guild_battle_interval") + 1) != 0) return null;
        var day = On(date, now.Offset);
        return day.Start <= now && now < day.End ? day : null;
    }

    public static WarDay On(DateOnly date, TimeSpan offset)
    {
        var hours = Tables.Parameters.Text("group_wartime").Split('-');
        return new(date, At(hours[0]), At(hours[1]));

        DateTimeOffset At(string time) => new(date, TimeOnly.Parse(time, CultureInfo.InvariantCulture), offset);
    }
}
