namespace Keepfall.Game;

/// <summary>What stands on a cell of the expedition's map.</summary>
public enum LatticeMapType
{
    /// <summary>Nothing of its own. Larger things have it on all cells but their first.</summary>
    None,
    Castle,
    Box,
    Monster,
    Obstacles,

    /// <summary>A landmark, where events happen.</summary>
    Decorate,
}
