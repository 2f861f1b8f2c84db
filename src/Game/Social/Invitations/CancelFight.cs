namespace Keepfall.Game;

/// <summary>Waits until somebody takes up the player's offer to fight.</summary>
public sealed class CancelFight : DialogBase<CancelFight>;
