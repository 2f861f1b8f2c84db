namespace Keepfall.LocalServer;

/// <summary>Something on which a simulated player spends his time.</summary>
abstract class Pastime(SimulatedPlayer player)
{
    /// <summary>A level more or less changes the odds by so much; see docs/balance.md, where fights of equals are measured.</summary>
    const double OddsOfLevel = .13;

    /// <summary>Nobody tries again and again what he hardly ever wins.</summary>
    const double WorthTrying = .4;

    /// <summary>"system_unlock" opens it.</summary>
    protected abstract SystemType System { get; }

    protected SimulatedPlayer Player => player;

    public string Name => GetType().Name[..^nameof(Pastime).Length];

    public bool IsOpen => player.Read(me => SystemUnlocks.IsOpen((int)System, me));

    /// <summary>Does it once. False when there is nothing to do now, or nothing that the player can do.</summary>
    public abstract bool Do();

    /// <param name="even">The chance to win against somebody of the same level.</param>
    protected static double Odds(double even, int levelsAhead) => Math.Clamp(even + OddsOfLevel * levelsAhead, 0, .98);

    protected static bool IsWorthTrying(double even, int levelsAhead) => Odds(even, levelsAhead) >= WorthTrying;

    protected bool Wins(double chance) => player.Chance.NextDouble() < chance;
}
