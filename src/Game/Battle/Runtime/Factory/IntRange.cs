namespace Keepfall.Game;

/// <summary>Whole numbers in a row.</summary>
public readonly record struct IntRange(int Start, int Length);
