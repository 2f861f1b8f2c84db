namespace Keepfall.Game;

/// <summary>An event that a transport's thread posts to the main thread. Only received messages have bytes.</summary>
public sealed record NetMessage(NetMessageType type, byte[]? bytes = null);
