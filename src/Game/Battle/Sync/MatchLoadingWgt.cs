namespace Keepfall.Game;

/// <summary>The screen that shows who meets whom while a fight loads.</summary>
public sealed class MatchLoadingWgt : ZWidget<MatchLoadingWgt>;
