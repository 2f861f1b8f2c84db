namespace Keepfall.LocalServer;

/// <summary>A player's first weeks and months: so many minutes each evening, spent on duels and, in between, on everything else that is open.</summary>
public sealed class SimulatedLife : IDisposable
{
    readonly SimulatedPlayer player;
    readonly double minutes;
    readonly DuelPastime duels;

    /// <summary>Everything else. What was done last comes last.</summary>
    readonly List<Pastime> others;

    readonly List<int> newThings = [];

    /// <param name="minutes">Of a day.</param>
    /// <param name="onlyDuels">Does nothing but duels and what the home screen offers.</param>
    public SimulatedLife(int seed, double minutes, bool onlyDuels = false)
    {
        player = new(seed);
        this.minutes = minutes;
        duels = new(player);
        others = onlyDuels ? [] :
        [
            new ExplorationPastime(player),
            new RaidPastime(player),
            new WarPastime(player),
            new CoinChallengePastime(player),
            new HeroChallengePastime(player),
            new ExpeditionPastime(player),
            new CampPastime(player),
            new ArenaPastime(player),
            new CastleChallengePastime(player),
            new TournamentPastime(player),
        ];
        newThings.Add(player.Read(Milestone.NewThings));
    }

    /// <summary>The day, from 1, on which each was reached.</summary>
    public Dictionary<Milestone, int> Reached { get; } = [];

    public int Days => newThings.Count - 1;

    /// <summary>In an hour of play, on average over some days.</summary>
    public double NewThings(int firstDay, int lastDay) => (newThings[lastDay] - newThings[firstDay - 1]) / ((lastDay - firstDay + 1) * minutes / 60);

    /// <summary>The days that brought nothing new at all.</summary>
    public int EmptyDays(int firstDay, int lastDay) => Enumerable.Range(firstDay, lastDay - firstDay + 1).Count(day => newThings[day] == newThings[day - 1]);

    public Income Income { get; } = new();

    public void PlayDay()
    {
        player.Begin(Days, minutes);
        Earn("waiting at home", static () => true);
        while (player.TimeLeft > 0)
        {
            // Half of the time is for duels.
            if (Income.MinutesOf(duels.Name) > Income.Minutes / 2 && others.Find(Spend) is { } done)
            {
                others.Remove(done);
                others.Add(done);
            }
            else Spend(duels);
        }
        newThings.Add(player.Read(Milestone.NewThings));
        foreach (var milestone in Milestone.All)
            if (!Reached.ContainsKey(milestone) && player.Read(milestone.IsReached)) Reached[milestone] = Days;
    }

    public void Dispose() => player.Dispose();

    /// <summary>Spends time on something, if there is something to do.</summary>
    bool Spend(Pastime pastime) => pastime.IsOpen && Earn(pastime.Name, pastime.Do);

    /// <summary>Does something, takes all that came of it, and spends it.</summary>
    bool Earn(string source, Func<bool> work)
    {
        var (before, time) = (player.Read(Income.Held), player.TimeLeft);
        if (!work()) return false;
        Run(player.Read(Claims.Waiting));
        Income.Add(source, time - player.TimeLeft, before, player.Read(Income.Held));
        while (player.Read(static me => Spending.Next(me) is { Count: > 0 } purchases ? purchases : TaskWork.Next(me)) is { Count: > 0 } errands) Run(errands);
        Run(player.Read(Outfit.Next));
        return true;
    }

    void Run(List<Errand> errands)
    {
        foreach (var errand in errands) player.Call(errand.Method, errand.Arguments);
    }
}
