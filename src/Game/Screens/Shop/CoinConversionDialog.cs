namespace Keepfall.Game;

/// <summary>Changes gems into coins.</summary>
public sealed class CoinConversionDialog : Component;
