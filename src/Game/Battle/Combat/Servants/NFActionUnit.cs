namespace Keepfall.Game;

/// <summary>The common base of servants, heroes and monsters.</summary>
public abstract class NFActionUnit : NFHarmableUnit;
