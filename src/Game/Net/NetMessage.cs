namespace Keepfall.Game;

/// <summary>What a transport's own thread hands to the main thread; data comes with its bytes.</summary>
public sealed record NetMessage(NetMessageType type, byte[]? bytes = null);
