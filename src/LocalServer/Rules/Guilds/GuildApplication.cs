namespace Keepfall.LocalServer;

/// <param name="Id">The player or resident who asks to join.</param>
sealed record GuildApplication(int Id, DateTimeOffset Time);
