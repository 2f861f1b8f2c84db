namespace Keepfall.Game;

/// <summary>The kind of a prize toast.</summary>
public enum YieldTipType
{
    /// <summary>A prize.</summary>
    Null,

    /// <summary>The idle yield changed.</summary>
    Yield,

    /// <summary>The storage limit of the idle yield changed.</summary>
    Stockpile,
}
