using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>The raid of one day: which beast comes, and when. It follows from the date, so nothing of it is saved.</summary>
sealed class RaidDay(DateOnly date)
{
    /// <summary>The first row of each beast; they take turns.</summary>
    static Row[] Beasts => [.. Tables.Get("doublecooperationpve_boss_conf").Where(static row => row.Int("level") == 1)];

    public Row Beast => field ??= Beasts[(date.DayNumber - DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber) % Beasts.Length];

    (TimeSpan From, TimeSpan To)[] Hours => field ??= [.. Tables.Parameters.Text("pve_boss_opentime").Split(',').Select(static span =>
    {
        var ends = Array.ConvertAll(span.Split('-'), static time => TimeSpan.Parse(time, CultureInfo.InvariantCulture));
        return (ends[0], ends[1]);
    })];

    public static RaidDay At(DateTimeOffset now) => new(DateOnly.FromDateTime(now.DateTime));

    public bool IsOpen(DateTimeOffset now) => Array.Exists(Hours, span => now.TimeOfDay >= span.From && now.TimeOfDay < span.To);

    /// <summary>The share of the day's hours that has passed.</summary>
    public double Passed(DateTimeOffset now) =>
        Hours.Sum(span => Math.Clamp((now.TimeOfDay - span.From).TotalHours, 0, (span.To - span.From).TotalHours))
            / Hours.Sum(static span => (span.To - span.From).TotalHours);

    /// <summary>The beast's health, life by life; the last life repeats.</summary>
    public IEnumerable<(int Health, int Layers)> Lives()
    {
        var lives = Tables.Get("doublecooperationpve_boss_conf").Where(row => row.Text("bossid") == Beast.Text("bossid"))
            .Select(static row => (row.Int("hp"), row.Int("hp_count"))).ToArray();
        for (var life = 0; ; life++) yield return lives[Math.Min(life, lives.Length - 1)];
    }
}
