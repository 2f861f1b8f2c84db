namespace Keepfall.Game;

/// <summary>The sanction arrow: boosts every hit of a skill while its one layer lives.</summary>
public sealed class BuffState_40013 : HarmBoost;
