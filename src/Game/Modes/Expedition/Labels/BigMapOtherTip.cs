namespace Keepfall.Game;

/// <summary>A chest on the expedition's map.</summary>
public sealed class BigMapOtherTip : BigMapTipTemplateBase;
