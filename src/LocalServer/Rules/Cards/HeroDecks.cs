namespace Keepfall.LocalServer;

/// <summary>One hero's decks. A deck has the legend slot first, then three main slots, then the rest; 0 is an empty slot.</summary>
public sealed class HeroDecks
{
    public int[][] Sets { get; init; } = [];

    /// <summary>Counted from 1.</summary>
    public int InUse { get; set; } = 1;

    /// <summary>Null until the player saves one: the set in use stands for it.</summary>
    public int[]? Tournament { get; set; }

    public int[] Current => Sets[InUse - 1];
}
