namespace Keepfall.Duels;

/// <summary>What an online duel is put through. Times are those of the game.</summary>
/// <param name="Loss">Percent of the fight connections' datagrams.</param>
/// <param name="Delay">Milliseconds there and back.</param>
/// <param name="Cuts">How often fight connections fall silent long enough to count as lost.</param>
/// <param name="Speed">Upper limit of game seconds per real second.</param>
sealed record Trial(int Loss, int Delay, int Cuts, double Speed)
{
    public bool Restart { get; init; }

    public bool Watch { get; init; }

    public bool Replay { get; init; }

    public bool Tamper { get; init; }
}
