namespace Keepfall.Game;

/// <summary>What a jump to the exploration asks for.</summary>
public enum PveGoal
{
    None,

    /// <summary>The prizes for the stars of a chapter.</summary>
    StarPrizes,

    /// <summary>The list of chapters.</summary>
    Levels,

    // Places on the map, each the first of its kind that is left.
    Boss,
    Asset,
    God,
    Collectable,

    /// <summary>What the idle chest has gathered.</summary>
    IdleChest,
}
