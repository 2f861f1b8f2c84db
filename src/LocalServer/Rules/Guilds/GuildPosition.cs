namespace Keepfall.LocalServer;

/// <summary>What a member may do in his guild; the lower, the more. Clients get the number.</summary>
enum GuildPosition
{
    /// <summary>Everything. Each guild has one.</summary>
    Leader,

    /// <summary>Answers applications and removes ordinary members.</summary>
    Officer,
    Member,
}
