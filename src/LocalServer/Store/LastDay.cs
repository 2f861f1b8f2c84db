namespace Keepfall.LocalServer;

/// <summary>
/// The save's last day, and the zone in which it was. After a journey west, or at the end of summer, the host's clock shows an earlier
/// date once more: until it has caught up, the days stay those of the old zone, so that none comes twice.
/// </summary>
sealed class LastDay
{
    int day, minutes;

    /// <param name="here">How far the host's clock is ahead of UTC.</param>
    public LastDay(Database database, DateTimeOffset now, TimeSpan here)
    {
        (day, minutes) = (Saved("last_day"), Saved("utc_offset"));
        var there = TimeSpan.FromMinutes(minutes);
        Offset = DayIn(here) < day && DayIn(there) == day ? there : here;

        int Saved(string name) => database.Value<int>("SELECT value FROM facts WHERE name = $1", name);

        int DayIn(TimeSpan offset) => DateOnly.FromDateTime(now.ToOffset(offset).DateTime).DayNumber;
    }

    /// <summary>How far the server's clock is ahead of UTC until the next start.</summary>
    public TimeSpan Offset { get; }

    public void Save(Realm realm)
    {
        var (today, offset) = (realm.Today.DayNumber, realm.Now.TotalOffsetMinutes);
        if (today == day && offset == minutes) return;
        realm.Database.Execute("REPLACE INTO facts VALUES ('last_day', $1), ('utc_offset', $2)", today, offset);
        realm.AfterCommit(() => (day, minutes) = (today, offset));
    }
}
