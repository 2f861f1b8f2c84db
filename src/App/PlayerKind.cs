namespace Keepfall;

/// <summary>What a new player starts with.</summary>
enum PlayerKind
{
    New,

    /// <summary>Owns and has unlocked everything.</summary>
    Veteran,
}
