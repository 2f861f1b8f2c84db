namespace Keepfall.Game;

/// <summary>Exit node of a death tree.</summary>
public sealed class NFA_DestroyExit : NFA_Exit;
