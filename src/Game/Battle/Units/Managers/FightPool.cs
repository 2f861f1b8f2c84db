namespace Keepfall.Game;

/// <summary>Parent of the idle pooled units.</summary>
public sealed class FightPool : QelSingleton<FightPool>;
