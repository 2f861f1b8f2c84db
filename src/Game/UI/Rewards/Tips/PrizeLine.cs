namespace Keepfall.Game;

/// <summary>The content of one prize toast.</summary>
/// <param name="Cost">What was paid for the prize. In a yield tip, the prize is the old amount and this the new one.</param>
/// <param name="Width">0 fits the text.</param>
public readonly record struct PrizeLine(Prize Prize, Prize? Cost, YieldTipType Type = YieldTipType.Null, float Width = 0);
