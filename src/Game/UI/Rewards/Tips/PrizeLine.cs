namespace Keepfall.Game;

/// <summary>What one tip says.</summary>
/// <param name="Cost">What was paid for the prize. Where something changed, the new count of what the prize has the old one of.</param>
/// <param name="Width">0 fits the text.</param>
public readonly record struct PrizeLine(Prize Prize, Prize? Cost, YieldTipType Type = YieldTipType.Null, float Width = 0);
