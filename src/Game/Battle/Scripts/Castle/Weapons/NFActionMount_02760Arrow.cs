namespace Keepfall.Game;

/// <summary>Marks the triple gun's crackers.</summary>
public sealed class NFActionMount_02760Arrow : Component;
