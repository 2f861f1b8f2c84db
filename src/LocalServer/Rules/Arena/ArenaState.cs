namespace Keepfall.LocalServer;

/// <summary>An arena at one moment. It changes as a whole, once the change is saved.</summary>
sealed record ArenaState
{
    public required string Name { get; init; }

    public ArenaFighter? Master { get; init; }
    public ArenaFighter? Challenger { get; init; }

    /// <summary>The master's fights in a row.</summary>
    public int Defended { get; init; }

    /// <summary>Since when the master holds the arena.</summary>
    public DateTimeOffset? Kept { get; init; }

    /// <summary>Since when a challenger is there, and the fight goes on.</summary>
    public DateTimeOffset? Ready { get; init; }
    public DateTimeOffset? Fight { get; init; }

    /// <summary>When the last fight ended.</summary>
    public DateTimeOffset? FightEnd { get; init; }

    /// <summary>When a resident takes the empty throne, or challenges the master.</summary>
    public DateTimeOffset NextVisit { get; init; }

    public ArenaBets Bets { get; init; } = new();

    /// <summary>Coins that the master may hand out.</summary>
    public int RedPacket { get; init; }

    /// <summary>The coins of the master's fights. What the time brings comes on top, and clients count it themselves.</summary>
    public int RewardIn(ArenaZone zone) => Defended * zone.CoinsAWin;

    public bool Has(int id) => Master?.Id == id || Challenger?.Id == id;

    /// <summary>With this master, or none, and nobody who challenges him.</summary>
    public ArenaState Under(ArenaFighter? master, DateTimeOffset now, DateTimeOffset nextVisit) => this with
    {
        Master = master,
        Challenger = null,
        Defended = 0,
        Kept = master is null ? null : now,
        Ready = null,
        Fight = null,
        NextVisit = nextVisit,
        Bets = new(),
        RedPacket = 0,
    };

    /// <summary>With the same master after a fight, or after a challenger who has left before.</summary>
    public ArenaState Alone(DateTimeOffset nextVisit) => this with { Challenger = null, Ready = null, Fight = null, NextVisit = nextVisit, Bets = new() };
}
