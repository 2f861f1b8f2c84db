namespace Keepfall.LocalServer;

/// <summary>What a client says that its player has done in a duel. Nobody can check it, so each number has a limit.</summary>
sealed class Deeds
{
    const int MostParts = 60, MostCasts = 150, MostUltimates = 10, MostEnergy = 400;

    /// <summary>The opponent's castle parts that were broken.</summary>
    public int Parts { get; private set; }

    public int Casts { get; private set; }

    public int DifferentSkills { get; private set; }

    public int Ultimates { get; private set; }

    public int Energy { get; private set; }

    /// <summary>Reads a report. Parts and casts are those of the whole duel, ultimates and energy those since the last report.</summary>
    /// <param name="isWon">The opponent has fallen. The client then counts the cells of the whole castle as parts that were broken.</param>
    public void Note(Hashtable report, bool isWon = false)
    {
        int[] casts = [.. from use in (report["SkillUse"] as string ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries) select CastsIn(use)];
        if (!isWon) Parts = Math.Clamp(report["DestroyCastle"] as int? ?? 0, 0, MostParts);
        Casts = (int)Math.Min(casts.Sum(static count => (long)count), MostCasts);
        DifferentSkills = casts.Length;
        Ultimates = Math.Clamp(Ultimates + Positive("BigSkillNum"), 0, MostUltimates);
        Energy = Math.Clamp(Energy + Positive("SpendCost"), 0, MostEnergy);

        int Positive(string key) => Math.Clamp(report[key] as int? ?? 0, 0, MostEnergy);

        static int CastsIn(string use) =>
            use.Split(':') is [_, var count] && int.TryParse(count, out var casts) && casts > 0 ? casts : throw new RefusedException("参数错误:SkillUse");
    }

    /// <summary>Tells the player's tasks of a duel that was played to the end. His standing must know its outcome already.</summary>
    public void Count(Player player, Outcome outcome, int starsLost)
    {
        var (tasks, hero) = (player.Get<Tasks>(), player.Get<Heroes>().Played);
        tasks.Count(TaskEvent.Duel);
        tasks.Count(TaskEvent.DayHeroes, hero);
        tasks.Count(TaskEvent.WeekHeroes, hero);
        tasks.Count(TaskEvent.Part, Parts);
        tasks.Count(TaskEvent.PartMax, Parts);
        tasks.Count(TaskEvent.Skill, Casts);
        tasks.Count(TaskEvent.Variety, DifferentSkills);
        tasks.Count(TaskEvent.Ult, Ultimates);
        tasks.Count(TaskEvent.Energy, Energy);
        if (outcome != Outcome.Win) return;
        tasks.Count(TaskEvent.Win);
        tasks.Count(TaskEvent.HeroWin, hero);
        tasks.Count(TaskEvent.Streak, player.Get<Standing>().Streak);
        tasks.Count(TaskEvent.Points);
        if (starsLost == 0) tasks.Count(TaskEvent.Flawless);
    }
}
