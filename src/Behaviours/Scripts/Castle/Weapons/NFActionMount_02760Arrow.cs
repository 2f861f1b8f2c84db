namespace Keepfall.Game;

/// <summary>A marker without behaviour on the triple gun's shots.</summary>
public sealed class NFActionMount_02760Arrow : Component;
