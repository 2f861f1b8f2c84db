namespace Keepfall.Game;

/// <summary>Changes gems into coins.</summary>
[Placeholder("shop")]
public sealed class CoinConversionDialog : Component;
