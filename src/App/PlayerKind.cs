namespace Keepfall;

/// <summary>What a new player starts with.</summary>
enum PlayerKind
{
    /// <summary>The tutorial is over.</summary>
    New,

    /// <summary>Nothing, not even the tutorial: what players meet.</summary>
    First,

    /// <summary>Owns and has unlocked everything.</summary>
    Veteran,
}
