namespace Keepfall.LocalServer;

/// <summary>The ranking of an endless level of the castle challenge, with people and residents.</summary>
public sealed class EndlessRanking(Realm realm, int level)
{
    const int FirstNumber = 12_000;

    /// <summary>Residents have their home points and this, more or less a part that is drawn anew each week.</summary>
    const int ResidentBase = 300;
    const float Swing = .15f;

    /// <summary>The second endless level: from these points on, with this share.</summary>
    const int HardLevel = 102, HardPoints = 1800;
    const float HardShare = .7f;

    const int DaysOfWeek = 7;

    /// <summary>Best first.</summary>
    public List<Ranking.Entry> Entries =>
        [.. realm.Scores.PeopleOf(NumberOf(level), least: 1).Concat(Residents).OrderByDescending(static entry => entry.Points)];

    /// <summary>Its number among the <see cref="Scores"/>.</summary>
    public static int NumberOf(int level) => FirstNumber + level;

    IEnumerable<Ranking.Entry> Residents =>
        from resident in Resident.All
        where level != HardLevel || resident.HomePoints > HardPoints
        let share = (level == HardLevel ? HardShare : 1) * (1 - Swing + 2 * Swing * resident.ChanceOf(realm.Today.DayNumber / DaysOfWeek, level))
        select new Ranking.Entry(resident.Id, resident.Name, (int)((ResidentBase + resident.HomePoints) * share));
}
