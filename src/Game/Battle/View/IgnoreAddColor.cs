namespace Keepfall.Game;

/// <summary>Marks a picture that keeps its colours when its unit is tinted.</summary>
public sealed class IgnoreAddColor : Component;
