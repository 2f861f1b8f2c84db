namespace Keepfall.Game;

/// <summary>The fight that is on.</summary>
public sealed class NFFight : QelSingleton<NFFight>;
