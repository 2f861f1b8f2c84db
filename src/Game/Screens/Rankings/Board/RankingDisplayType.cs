namespace Keepfall.Game;

/// <summary>What the rows of a ranking show, as in its table.</summary>
public enum RankingDisplayType
{
    Null,
    Player,
    Union,

    /// <summary>Players with their tiers in words.</summary>
    PlayerShowDan,

    /// <summary>It has a page of its own in place of the list.</summary>
    SingleDisplay,
}
