namespace Keepfall;

/// <summary>What a player starts with who isn't in the data folder yet.</summary>
enum PlayerKind
{
    New,

    /// <summary>Owns and has unlocked everything.</summary>
    Veteran,
}
