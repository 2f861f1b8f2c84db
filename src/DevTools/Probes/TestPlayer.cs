namespace Keepfall.Game;

/// <summary>Empty on purpose: a place on the probes page for throw-away code.</summary>
public sealed class TestPlayer : Component;
