namespace Keepfall.Game;

/// <summary>The lists of shared castles.</summary>
public enum RCType
{
    Hot = 1,
    System,
    Superior,
    EveryWeek,
    Honor,
    None,
}
