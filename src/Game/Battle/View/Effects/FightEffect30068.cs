namespace Keepfall.Game;

/// <summary>An effect that its owner's script drives; it never ends by itself.</summary>
public sealed class FightEffect30068 : FightEffect;
