namespace Keepfall.Game;

/// <summary>A range of consecutive integers.</summary>
public readonly record struct IntRange(int Start, int Length);
