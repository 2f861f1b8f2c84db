namespace Keepfall.Game;

/// <summary>Offers the gift pack for a new tier.</summary>
[Placeholder("activities")]
public sealed class UpRankAwardDialog : Component;
