namespace Keepfall.Game;

/// <summary>The top bar of exploration and coin-challenge fights.</summary>
[Placeholder("exploration")]
public sealed class GWNewPveTopUIController : Component;
