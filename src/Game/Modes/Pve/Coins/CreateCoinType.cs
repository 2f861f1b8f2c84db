namespace Keepfall.Game;

/// <summary>What falls out of the monster. Its number is the place of its entry in the parameters of the flight.</summary>
public enum CreateCoinType
{
    Normal,

    /// <summary>A chest, with the coins in it.</summary>
    Box,
}
