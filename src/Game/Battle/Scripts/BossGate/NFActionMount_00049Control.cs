namespace Keepfall.Game;

/// <summary>Marks the boss's quake.</summary>
public sealed class NFActionMount_00049Control : Component;
