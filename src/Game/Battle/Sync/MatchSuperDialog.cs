namespace Keepfall.Game;

/// <summary>Lies over every screen while a search for an opponent runs.</summary>
public sealed class MatchSuperDialog : QelSingleton<MatchSuperDialog>;
