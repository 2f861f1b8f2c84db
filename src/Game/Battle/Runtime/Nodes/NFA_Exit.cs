namespace Keepfall.Game;

/// <summary>The node at which a tree ends or loops back to its entry. It is never started.</summary>
public class NFA_Exit : NFAction;
