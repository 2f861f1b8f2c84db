namespace Keepfall.Game;

/// <summary>Marks a frost field.</summary>
public sealed class NFActionMount_IceMove : Component;
