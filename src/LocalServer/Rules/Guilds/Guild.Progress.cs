namespace Keepfall.LocalServer;

/// <summary>Achievements, which raise the guild's experience.</summary>
partial class Guild
{
    /// <summary>It never falls.</summary>
    public Dictionary<GuildGoal, int> Progress { get; } = [];

    public DateOnly SparringDay { get; private set; }

    /// <summary>The pairs of members who have fought each other on that day, the lower id first.</summary>
    public HashSet<string> Sparred { get; } = [];

    public static IEnumerable<Row> Achievements => Tables.Get("group_achievement");

    /// <summary>All that are complete, and the next of each kind.</summary>
    public IEnumerable<Row> Shown =>
        Achievements.GroupBy(GoalOf).SelectMany(rows => rows.Where(IsComplete).Concat(rows.Where(row => !IsComplete(row)).Take(1)));

    public bool IsComplete(Row achievement) => Progress.GetValueOrDefault(GoalOf(achievement)) >= achievement.Int("maxprogress");

    public object StateOf(Row achievement) => new
    {
        achieve_id = achievement.Id,
        status = IsComplete(achievement) ? 1 : 0,
        progress = Math.Min(Progress.GetValueOrDefault(GoalOf(achievement)), achievement.Int("maxprogress")),
        exp = Experience,
        level = Level,
    };

    public void Add(GuildGoal goal, int count = 1) => Raise(goal, Progress.GetValueOrDefault(goal) + count);

    public void Raise(GuildGoal goal, int value)
    {
        if (value <= Progress.GetValueOrDefault(goal)) return;
        var open = Achievements.Where(row => GoalOf(row) == goal && !IsComplete(row)).ToList();
        Progress[goal] = value;
        Experience += open.Where(IsComplete).Sum(row => row.Int("exp"));
        foreach (var achievement in open.Intersect(Shown)) Tell("FlushUnionAchieve", StateOf(achievement));
    }

    /// <summary>Counts a friendly duel between two members, once a day and pair.</summary>
    public void CountSparring(int a, int b)
    {
        if (SparringDay != Realm.Today) Sparred.Clear();
        SparringDay = Realm.Today;
        if (Sparred.Add($"{Math.Min(a, b)} {Math.Max(a, b)}")) Add(GuildGoal.Sparring);
    }

    static GuildGoal GoalOf(Row achievement) => (GuildGoal)(achievement.Id / 10);
}
