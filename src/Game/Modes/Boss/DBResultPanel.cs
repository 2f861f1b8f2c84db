namespace Keepfall.Game;

/// <summary>How a raid went.</summary>
[Placeholder("boss raid")]
public sealed class DBResultPanel : Component;
