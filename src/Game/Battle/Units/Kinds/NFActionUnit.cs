namespace Keepfall.Game;

/// <summary>A unit with health that acts.</summary>
public abstract class NFActionUnit : NFHarmableUnit;
