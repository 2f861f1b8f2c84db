namespace Keepfall.Game;

/// <summary>A marker without behaviour on units that fly off with a prize.</summary>
public sealed class NFActionMount_PriceBoxFly : Component;
