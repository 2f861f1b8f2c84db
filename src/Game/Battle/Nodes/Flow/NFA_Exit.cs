namespace Keepfall.Game;

/// <summary>Where a tree ends or turns back to its entry. It is never started.</summary>
public class NFA_Exit : NFAction;
