namespace Keepfall.Game;

/// <summary>A marker without behaviour on the area of the boss's quake.</summary>
public sealed class NFActionMount_00049Control : Component;
