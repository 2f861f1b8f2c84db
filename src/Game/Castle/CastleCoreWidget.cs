namespace Keepfall.Game;

/// <summary>The screen of the fights for the castle's core.</summary>
public sealed class CastleCoreWidget : ZWidget<CastleCoreWidget>;
