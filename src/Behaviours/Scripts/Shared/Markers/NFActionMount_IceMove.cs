namespace Keepfall.Game;

/// <summary>A marker without behaviour on frost fields.</summary>
public sealed class NFActionMount_IceMove : Component;
