namespace Keepfall.Game;

/// <summary>Where a tree begins that plays the end of its unit.</summary>
public sealed class NFA_DestroyEntry : NFA_Entry;
