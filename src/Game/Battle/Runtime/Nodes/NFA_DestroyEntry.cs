namespace Keepfall.Game;

/// <summary>Entry node of a death tree, which a destroyed unit waits for.</summary>
public sealed class NFA_DestroyEntry : NFA_Entry;
