namespace Keepfall.Game;

/// <summary>What an <see cref="Interruption"/> does to a skill in progress.</summary>
public enum Mishap
{
    /// <summary>The skill is cast again, on top of the first cast.</summary>
    SecondCast,
    Stun,
    Seal,

    /// <summary>Every servant of the enemy is destroyed.</summary>
    TargetsVanish,

    /// <summary>Every servant and shot that has appeared since the cast is destroyed.</summary>
    UnitsDie,
    CasterDies,
    EnemyDies,
    FightEnds,
}
