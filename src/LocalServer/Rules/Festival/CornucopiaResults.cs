/*
 * Shares the latest winnings of one round among the realm's players; each Cornucopia.Use adds one.
 */
namespace Keepfall.LocalServer;

/// <summary>What people have lately got out of the cornucopia.</summary>
[SavedAs("cornucopia-results")]
public sealed class CornucopiaResults : SharedRecord
{
    const int Most = 20;

    public DateTimeOffset Round { get; private set; }

    /// <summary>Oldest first.</summary>
    public List<Result> All { get; } = [];

    public void Add(int player, int gems, DateTimeOffset round)
    {
        // Any different round, even an earlier one, empties the list.
        if (round != Round) All.Clear();
        Round = round;
        All.Add(new(player, gems));
        // Each call adds one, so dropping one is enough: the 21st pushes out the first.
        if (All.Count > Most) All.RemoveAt(0);
    }

    public sealed record Result(int Player, int Gems);
}
