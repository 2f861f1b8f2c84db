namespace Keepfall.LocalServer;

/// <summary>What a player has done since a list of tasks began.</summary>
public sealed class Tally
{
    public Dictionary<TaskEvent, int> Numbers { get; } = [];

    /// <summary>The different heroes of the events that count each of them once.</summary>
    public Dictionary<TaskEvent, SortedSet<int>> Heroes { get; } = [];

    public int this[TaskEvent what] => Heroes.TryGetValue(what, out var heroes) ? heroes.Count : Numbers.GetValueOrDefault(what);

    public void Count(TaskEvent what, int value)
    {
        if (what is TaskEvent.HeroWin or TaskEvent.DayHeroes or TaskEvent.WeekHeroes)
        {
            if (!Heroes.TryGetValue(what, out var heroes)) Heroes[what] = heroes = [];
            heroes.Add(value);
            return;
        }
        var before = Numbers.GetValueOrDefault(what);
        Numbers[what] = what is TaskEvent.Streak or TaskEvent.PartMax or TaskEvent.Variety || PlayerFacts.Has(what)
            ? Math.Max(before, value)
            : (int)Math.Min(int.MaxValue, (long)before + value);
    }
}
