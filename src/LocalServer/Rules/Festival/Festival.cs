namespace Keepfall.LocalServer;

/// <summary>The calendar of the activities, "huodong_conf".</summary>
static class Festival
{
    /// <summary>The occurrence that runs at that time, else the next one.</summary>
    public static ActivityData At(SystemType activity, DateTimeOffset now) =>
        new ActivityData(Tables.Get("huodong_conf").First(row => row.Int("system_id") == (int)activity).Cells).At(now.DateTime);

    /// <summary>As players know it.</summary>
    public static string NameOf(SystemType activity, DateTimeOffset now) => At(activity, now).activityName!;

    public static bool Runs(SystemType activity, DateTimeOffset now)
    {
        var round = At(activity, now);
        return round.showTime <= now.DateTime && now.DateTime <= round.endTime;
    }
}
