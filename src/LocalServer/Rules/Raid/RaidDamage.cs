using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>What the day's beast has lost, and to whom. The first look on a new day, or the first login, pays the places of the last one.</summary>
[SavedAs("raid")]
sealed class RaidDamage : SharedRecord
{
    /// <summary>The beast has this for each grade of everybody who was here lately, and loses no more to any of them.</summary>
    const int HealthPerGrade = 12000;

    const int DaysSeen = 7, DaysKept = 365;

    /// <summary>Residents who raid by themselves. Together they take off half of the health in the day's hours.</summary>
    const int Raiders = 12;

    const double RaidersShare = .5;

    public DateOnly Day { get; private set; }

    public int FullHealth { get; private set; }

    /// <summary>The players for whom the beast has its health.</summary>
    public HashSet<int> Counted { get; } = [];

    /// <summary>
    /// The health that the others have brought along: as much as they can take off, so that new accounts don't end the day. Residents leave it alone.
    /// </summary>
    public int Added { get; private set; }

    /// <summary>By id: of people, and of residents who have fought beside them. It decides the places.</summary>
    public Dictionary<int, int> ByFighter { get; } = [];

    /// <summary>What the beast has lost to each person, and to residents beside him.</summary>
    public Dictionary<int, int> Taken { get; } = [];

    /// <summary>The percent of its health that each beast of the last year had lost in the end, by <see cref="DateOnly.DayNumber"/>.</summary>
    public Dictionary<int, int> Ends { get; } = [];

    public static RaidDamage Of(Realm realm)
    {
        var raid = realm.Shared<RaidDamage>();
        if (raid.Day == realm.Today) return raid;
        raid.End(realm);
        raid.Day = realm.Today;
        raid.Added = 0;
        raid.Counted.Clear();
        raid.Counted.UnionWith(realm.Database.Rows(
            "SELECT owner FROM records WHERE kind = 'visits' AND json_extract(json, '$.LastSeen') >= $1",
            static row => row.GetInt32(0), realm.Now.AddDays(-DaysSeen).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)));
        // Whoever looks first may not have been here lately, nor anybody else.
        raid.FullHealth = HealthPerGrade * Math.Max(Tables.Parameters.Int("pve_boss_limitlevel"), raid.Counted.Sum(id => GradeOf(realm, id)));
        return raid;
    }

    public static void PayLastDay(Realm realm)
    {
        var raid = realm.Shared<RaidDamage>();
        if (raid.Day != realm.Today) raid.End(realm);
    }

    public int HealthAt(DateTimeOffset now) => Math.Max(0, FullHealth - (int)TakenByRaiders(now) - Taken.Values.Sum());

    /// <summary>Of today's beast, or of an earlier one in the end.</summary>
    public int PercentLost(DateOnly day, DateTimeOffset now) => day == Day ? PercentLostAt(now) : Ends.GetValueOrDefault(day.DayNumber);

    /// <summary>Everybody who has hurt the beast, the most first.</summary>
    public List<(int Id, int Damage)> RankingAt(DateTimeOffset now)
    {
        var damage = new Dictionary<int, int>(ByFighter);
        var raiders = new SplitMix64(Tables.Parameters.Int("resident_seed"), Day.DayNumber).Shuffled(Resident.All).Take(Raiders);
        var ofAll = TakenByRaiders(now);
        foreach (var (i, raider) in raiders.Index())
        {
            // The first does almost three times as much as the last.
            var share = 2.0 * (Raiders + i / 2.0) / (Raiders * (2.5 * Raiders - .5));
            damage[raider.Id] = damage.GetValueOrDefault(raider.Id) + (int)(ofAll * share);
        }
        return [.. from each in damage where each.Value > 0 orderby each.Value descending, each.Key select (each.Key, each.Value)];
    }

    /// <param name="partner">A resident who has fought beside the player, or 0.</param>
    /// <param name="help">The resident's damage.</param>
    public void Add(Realm realm, int player, int damage, int partner, int help)
    {
        if (Counted.Add(player))
        {
            var share = HealthPerGrade * GradeOf(realm, player);
            FullHealth += share;
            Added += share;
        }
        Count(player, damage);
        if (partner != 0) Count(partner, help);
        Taken[player] = (int)Math.Min((long)Taken.GetValueOrDefault(player) + damage + help, HealthPerGrade * GradeOf(realm, player));
    }

    double TakenByRaiders(DateTimeOffset now) => (FullHealth - Added) * RaidersShare * RaidDay.At(now).Passed(now);

    static int GradeOf(Realm realm, int id) => Math.Max(Tables.Parameters.Int("pve_boss_limitlevel"), realm.GetPlayer(id).Get<Heroes>().Grade);

    void Count(int fighter, int damage) => ByFighter[fighter] = (int)Math.Min((long)ByFighter.GetValueOrDefault(fighter) + damage, int.MaxValue);

    int PercentLostAt(DateTimeOffset now) => (int)((FullHealth - HealthAt(now)) * 100L / FullHealth);

    /// <summary>Notes how the day has ended, and pays the places.</summary>
    void End(Realm realm)
    {
        if (FullHealth == 0) return;
        var end = Day.ToDateTime(TimeOnly.MaxValue);
        Ends.TryAdd(Day.DayNumber, PercentLostAt(new(end, realm.Now.Offset)));
        foreach (var old in Ends.Keys.Where(day => day < Day.DayNumber - DaysKept)) Ends.Remove(old);
        if (ByFighter.Count == 0) return;
        foreach (var (i, (id, damage)) in RankingAt(new(end, realm.Now.Offset)).Index())
        {
            if (realm.FindPlayer(id) is not { IsDeleted: false } player) continue;
            var place = i + 1;
            var prize = Tables.Get("boss_rank_prize").Last(row => FirstPlace(row) <= place);
            player.Get<Letters>().Send(new("世界首领排名奖励", "你的伤害排名", $"你对{RaidDay.At(end).Beast.Text("name")}造成了{damage}点伤害，排在第{place}名。"), prize.Prizes("prize"));
        }
        ByFighter.Clear();
        Taken.Clear();
    }

    /// <summary>The first number in a text such as "4~10名".</summary>
    static int FirstPlace(Row row) =>
        int.Parse(string.Concat(row.Text("showrank").SkipWhile(static c => !char.IsAsciiDigit(c)).TakeWhile(char.IsAsciiDigit)), CultureInfo.InvariantCulture);
}
