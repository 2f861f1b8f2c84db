namespace Keepfall.Game;

/// <summary>A flight curve: y = yOffset + a·u² + b·u + c, with u = x - xOffset.</summary>
public readonly record struct DisplacementEquation(float a, float b, float c, float xOffset, float yOffset);
