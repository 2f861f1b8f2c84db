namespace Keepfall.LocalServer;

/// <summary>The line of the marquee that warns of a season's end.</summary>
static class SeasonNotice
{
    const int DaysAhead = 3, PauseSeconds = 1800;

    /// <summary>The heartbeat's notices: none for most of a season.</summary>
    public static object[] At(DateTimeOffset now)
    {
        var season = Tables.Get("season")[Seasons.At("season", now)];
        var end = new DateTimeOffset(season.Get<DateTime>("season_end"), now.Offset);
        var start = end.AddDays(-DaysAhead);
        if (now < start || now > end) return [];
        return
        [
            new
            {
                id = season.Id,
                starttime = start.ToUnixTimeSeconds(),
                endtime = end.ToUnixTimeSeconds(),
                channel_ids = new[] { VServer.GetAppChannelId() },
                version = Device.Version,
                content = $"{season.Text("name")}将于{end:M月d日}结束，届时按段位发放奖励。",
                loop = 1,
                interval = PauseSeconds,
            },
        ];
    }
}
