namespace Keepfall.Game;

/// <summary>Parent of the idle floating numbers.</summary>
public sealed class FightUIPool : QelSingleton<FightUIPool>;
