namespace Keepfall.Game;

/// <summary>A helper that acts by itself: engines of war on a castle, called creatures.</summary>
public sealed class NFServant : NFHarmableUnit;
