namespace Keepfall.LocalServer;

/// <summary>A fight that a player has begun on a map.</summary>
/// <param name="Since">Unix seconds.</param>
public sealed record ExploreFight(string Level, string Monster, [property: UnixSeconds] long Since);
