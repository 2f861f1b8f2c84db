namespace Keepfall.Game;

/// <summary>The state of a prize of the battle pass.</summary>
public enum AwardShowType
{
    Null = -1,

    /// <summary>The level isn't reached, or the advanced pass isn't bought.</summary>
    Not,

    /// <summary>Can be claimed.</summary>
    Get,

    /// <summary>Taken.</summary>
    Mask,
}
