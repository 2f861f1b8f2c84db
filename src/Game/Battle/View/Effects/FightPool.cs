namespace Keepfall.Game;

/// <summary>Units that wait to be used again hang under this object.</summary>
public sealed class FightPool : QelSingleton<FightPool>;
