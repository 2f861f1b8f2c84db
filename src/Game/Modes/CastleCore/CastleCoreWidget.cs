namespace Keepfall.Game;

/// <summary>The screen of the fights for the castle's core.</summary>
[Placeholder("castle core")]
public sealed class CastleCoreWidget : ZWidget<CastleCoreWidget>;
