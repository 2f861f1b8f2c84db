namespace Keepfall.Game;

/// <summary>Says that something blocks the way.</summary>
public sealed class BigMapCantPassTip : BigMapTipBase;
