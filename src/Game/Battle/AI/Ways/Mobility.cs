namespace Keepfall.Game;

/// <summary>What path finding needs to know of a unit.</summary>
/// <param name="JumpMoveSpeed">Its horizontal speed in the air.</param>
/// <param name="LimitBounds">Where its side's units can be; it never walks over an edge out of that.</param>
public readonly record struct Mobility(float JumpSpeed, float JumpMoveSpeed, float Gravity, Area? LimitBounds = null);
