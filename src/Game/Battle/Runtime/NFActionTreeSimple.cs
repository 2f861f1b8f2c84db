namespace Keepfall.Game;

/// <summary>A tree that its definition calls simple. It runs like any other.</summary>
public sealed class NFActionTreeSimple : NFActionTree;
