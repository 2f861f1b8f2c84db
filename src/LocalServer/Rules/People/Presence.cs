namespace Keepfall.LocalServer;

/// <summary>What a person is doing; clients get the number.</summary>
public enum Presence
{
    Free,

    /// <summary>In a duel, or searching for one.</summary>
    Busy,
    Offline,
}
