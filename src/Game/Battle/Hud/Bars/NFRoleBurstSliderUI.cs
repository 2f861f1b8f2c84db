namespace Keepfall.Game;

/// <summary>What is left of a hero's burst.</summary>
public sealed class NFRoleBurstSliderUI : NFDefaultSliderUI;
