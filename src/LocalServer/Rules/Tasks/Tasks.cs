namespace Keepfall.LocalServer;

/// <summary>All that a player is asked to do. Rules report here what happens, and every list that is open moves.</summary>
[SavedAs("tasks")]
public sealed class Tasks : PlayerRecord
{
    /// <summary>The last day that the player was seen on. It never moves back, so a clock that does counts nothing twice.</summary>
    public DateOnly Day { get; private set; }

    /// <summary>Since the account's first day.</summary>
    public Tally Lifetime { get; } = new();

    /// <summary>Call this where the thing happens, in the same transaction.</summary>
    /// <param name="value">How many, how much or which hero; see <see cref="TaskEvent"/>.</param>
    public void Count(TaskEvent what, int value = 1)
    {
        if (PlayerFacts.Has(what) || value <= 0) return;
        Lifetime.Count(what, value);
    }

    /// <summary>What an older save knows of the time before there were tasks.</summary>
    protected override void Begin()
    {
        var (standing, heroes) = (Player.Get<Standing>(), Player.Get<Heroes>());
        Count(TaskEvent.Duel, standing.Wins + standing.Losses);
        Count(TaskEvent.Win, standing.Wins);
        Count(TaskEvent.Streak, standing.BestStreak);
        Count(TaskEvent.Draw, Player.Get<Draws>().Made.Values.Sum());
        foreach (var hero in heroes.Wins.Keys) Count(TaskEvent.HeroWin, hero);
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        Count(TaskEvent.Login);
    }
}
