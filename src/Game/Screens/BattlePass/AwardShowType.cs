namespace Keepfall.Game;

/// <summary>The state of a prize of the battle pass or the cup road.</summary>
public enum AwardShowType
{
    Null = -1,

    /// <summary>Its level or points aren't reached, or the advanced pass isn't bought.</summary>
    Not,

    /// <summary>Can be claimed.</summary>
    Get,

    /// <summary>Taken.</summary>
    Mask,
}
