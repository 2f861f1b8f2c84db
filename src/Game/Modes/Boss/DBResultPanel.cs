namespace Keepfall.Game;

/// <summary>How a raid went.</summary>
public sealed class DBResultPanel : Component;
