namespace Keepfall.Game;

/// <summary>Something that flies and hits.</summary>
public sealed class NFArrow : NFHarmableUnit;
