namespace Keepfall.Game;

/// <summary>What an <see cref="Interruption"/> does to a skill, a machine or an awakening in progress.</summary>
public enum Mishap
{
    /// <summary>The skill is cast again, on top of the first cast; a machine acts again at once.</summary>
    SecondCast,

    /// <summary>The hero can do nothing for a moment; a machine sleeps too.</summary>
    Stun,

    /// <summary>The hero can't use skills for a moment; a machine is destroyed.</summary>
    Seal,

    /// <summary>Every servant of the enemy is destroyed.</summary>
    TargetsVanish,

    /// <summary>Every servant and shot that has appeared since the cast is destroyed.</summary>
    UnitsDie,
    CasterDies,
    EnemyDies,
    FightEnds,
}
