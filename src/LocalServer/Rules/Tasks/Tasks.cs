namespace Keepfall.LocalServer;

/// <summary>All that a player is asked to do. Rules report here what happens, and every list that is about it moves.</summary>
[SavedAs("tasks")]
public sealed class Tasks : PlayerRecord
{
    /// <summary>Numbers of "ClearCache", by which the client reloads a list as a whole.</summary>
    internal const string WeeklyCache = "7", OneYuanCache = "9", LotteryCache = "10";

    readonly HashSet<string> reloading = [];

    /// <summary>The last day that the player was seen on. It never moves back, so a clock that does pays nothing twice.</summary>
    public DateOnly Day { get; private set; }

    /// <summary>Days on which the player has played.</summary>
    public int DaysPlayed { get; private set; }

    public MainTask Main { get; } = new();

    public DailyTasks Daily { get; } = new();

    public Achievements Achievements { get; } = new();

    public SevenDays SevenDays { get; } = new();

    public WeeklyTasks Weekly { get; } = new();

    public PassTasks PassDaily { get; } = new() { Type = PassTasks.Daily };

    public PassTasks PassWeekly { get; } = new() { Type = PassTasks.Weekly };

    public LotteryTasks Lottery { get; } = new();

    public OneYuan OneYuan { get; } = new();

    IEnumerable<TaskList> Lists => [Main, Daily, Achievements, Weekly, PassDaily, PassWeekly, Lottery, .. SevenDays.Pages, .. OneYuan.Days];

    /// <summary>Call this where the thing happens, in the same transaction.</summary>
    /// <param name="value">How many, how much or which hero; see <see cref="TaskEvent"/>.</param>
    public void Count(TaskEvent what, int value = 1)
    {
        if (value <= 0) return;
        foreach (var list in Lists) list.Count(what, value, tell: Player.IsOnline);
    }

    /// <summary>Tells the client to load a list again, once a transaction.</summary>
    internal void TellToReload(string cache)
    {
        if (reloading.Add(cache)) Player.Push("ClearCache", cache);
    }

    protected override void CatchUp()
    {
        foreach (var list in Lists) list.Player = Player;
        Main.GoOn();
        if (Player.Today <= Day) return;
        if (Day == default) CountThePast();
        var newWeek = Day.DayNumber / 7 != Player.Today.DayNumber / 7;
        Day = Player.Today;
        DaysPlayed++;
        Daily.Begin(Day);
        PassDaily.Begin(Day.DayNumber);
        Lottery.Restart();
        SevenDays.Turn(Player);
        OneYuan.Turn(Player);
        if (newWeek)
        {
            Weekly.Restart();
            PassWeekly.Begin(Day.DayNumber / 7);
        }
        // Clients load the lists at a login and at midnight.
        foreach (var list in Lists)
            foreach (var what in PlayerFacts.All.Prepend(TaskEvent.Login)) list.Count(what, 1);
    }

    /// <summary>What an older save knows of the time before there were tasks.</summary>
    void CountThePast()
    {
        var standing = Player.Get<Standing>();
        Achievements.Count(TaskEvent.Win, standing.Wins);
        Achievements.Count(TaskEvent.Streak, standing.BestStreak);
        Achievements.Count(TaskEvent.Draw, Player.Get<Draws>().Made.Values.Sum());
        foreach (var hero in Player.Get<Heroes>().Wins.Keys) Achievements.Count(TaskEvent.HeroWin, hero);
    }
}
