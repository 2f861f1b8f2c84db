namespace Keepfall.Game;

/// <summary>What a way over the expedition's map costs, and what it uncovers.</summary>
/// <param name="Costs">The stamina for each cell of the way.</param>
public sealed record BigMapWay(Dictionary<GridPos, int> Costs, HashSet<GridPos> Uncovered)
{
    public int Price => Costs.Values.Sum();
}
