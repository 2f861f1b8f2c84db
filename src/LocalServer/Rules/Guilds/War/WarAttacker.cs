namespace Keepfall.LocalServer;

/// <summary>A player who takes part in a war between guilds.</summary>
sealed class WarAttacker
{
    const int Attacks = 3;

    /// <summary>On the day of the war.</summary>
    public DateTimeOffset Arrived { get; init; }

    public int Left { get; set; } = Attacks;

    public bool HasClaimed { get; set; }

    public bool HasFought => Left < Attacks;
}
