namespace Keepfall.LocalServer;

/// <summary>What the login server gave a client for the game server.</summary>
public sealed record Ticket(string Token, int SubId);
