namespace Keepfall.Game;

/// <summary>An area that acts on what is in it.</summary>
public class NFRangeItem : NFColliderUnit;
