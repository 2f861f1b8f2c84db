namespace Keepfall.LocalServer;

/// <summary>A call by which a player takes or buys something, without a fight.</summary>
sealed record Errand(string Method, params object?[] Arguments);
