namespace Keepfall.Game;

/// <summary>Waits until somebody takes up the player's offer to fight.</summary>
[Placeholder("invitations")]
public sealed class CancelFight : DialogBase<CancelFight>;
