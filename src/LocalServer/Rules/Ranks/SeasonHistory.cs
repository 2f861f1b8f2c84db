namespace Keepfall.LocalServer;

/// <summary>How the player has done in each season, in the duels that count for his totals too.</summary>
[SavedAs("season-history")]
public sealed class SeasonHistory : PlayerRecord
{
    const int Kept = 12;

    /// <summary>The seasons that are over, the oldest first.</summary>
    public List<Entry> Past { get; } = [];

    /// <summary>Of the running season, by hero: duels and wins.</summary>
    public Dictionary<int, Tally> Heroes { get; } = [];

    public void Count(int hero, bool won)
    {
        // First, so that a duel never counts for a season that is over.
        Player.Get<Seasons>();
        var tally = Heroes.GetValueOrDefault(hero, new(0, 0));
        Heroes[hero] = new(tally.Duels + 1, tally.Wins + (won ? 1 : 0));
    }

    /// <summary>Closes the season's entry. One without duels has none.</summary>
    /// <param name="points">At its end.</param>
    internal void Turn(int season, int points)
    {
        if (Heroes.Count == 0) return;
        Past.Add(EntryOf(season, points));
        if (Past.Count > Kept) Past.RemoveAt(0);
        Heroes.Clear();
    }

    /// <summary>The past seasons and the running one.</summary>
    public IEnumerable<Entry> All() =>
        Heroes.Count == 0 ? Past : Past.Append(EntryOf(Player.Get<Seasons>().Season, Player.Get<Standing>().Points));

    Entry EntryOf(int season, int points)
    {
        var (hero, tally) = Heroes.MaxBy(static each => each.Value.Duels);
        return new(season, points, Heroes.Values.Sum(static each => each.Duels), Heroes.Values.Sum(static each => each.Wins), hero, tally);
    }

    public readonly record struct Tally(int Duels, int Wins);

    /// <param name="Hero">The one played most.</param>
    public sealed record Entry(int Season, int Points, int Duels, int Wins, int Hero, Tally WithHero);
}
