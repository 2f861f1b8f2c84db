namespace Keepfall.Game;

/// <summary>Where a tree ends that plays the end of its unit.</summary>
public sealed class NFA_DestroyExit : NFA_Exit;
