namespace Keepfall.Duels;

/// <summary>The troubles of an online duel. Times are game time.</summary>
/// <param name="Loss">Percent of the fight connections' datagrams.</param>
/// <param name="Delay">Milliseconds there and back.</param>
/// <param name="Cuts">The number of times that fight connections are silent long enough to count as lost.</param>
/// <param name="Speed">Upper limit of game seconds per real second.</param>
sealed record Trial(int Loss, int Delay, int Cuts, double Speed)
{
    public bool Restart { get; init; }

    public bool Watch { get; init; }

    public bool Replay { get; init; }

    public bool Tamper { get; init; }

    /// <summary>What the players of both sides, the watcher and the viewer of the replay have behind them, over and over. Empty for equal veterans.</summary>
    public PlayerKind[] States { get; init; } = [];
}
