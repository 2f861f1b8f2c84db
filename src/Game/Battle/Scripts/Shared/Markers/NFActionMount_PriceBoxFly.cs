namespace Keepfall.Game;

/// <summary>Marks a flying prize.</summary>
public sealed class NFActionMount_PriceBoxFly : Component;
