namespace Keepfall.LocalServer;

/// <summary>Something on which a simulated player spends his time.</summary>
abstract class Pastime(SimulatedPlayer player)
{
    /// <summary>A level more or less changes the odds by so much where castles fight; docs/balance.md has what was measured.</summary>
    const double OddsOfLevel = .2;

    /// <summary>The same for a hero who fights monsters.</summary>
    protected const double OddsAgainstMonsters = .35;

    /// <summary>A lost fight costs only time, so players also try what they win every fourth time.</summary>
    const double WorthTrying = .25;

    /// <summary>"system_unlock" opens it.</summary>
    protected abstract SystemType System { get; }

    protected SimulatedPlayer Player => player;

    public string Name => GetType().Name[..^nameof(Pastime).Length];

    public bool IsOpen => player.Read(me => SystemUnlocks.IsOpen((int)System, me));

    /// <summary>Does it once. False when there is nothing to do now, or nothing that the player can do.</summary>
    public abstract bool Do();

    /// <param name="even">The chance to win against somebody of the same level.</param>
    protected static double Odds(double even, int levelsAhead, double ofLevel = OddsOfLevel) => Math.Clamp(even + ofLevel * levelsAhead, 0, .98);

    protected static bool IsWorthTrying(double chance) => chance >= WorthTrying;

    protected bool Wins(double chance) => player.Chance.NextDouble() < chance;
}
