namespace Keepfall.Game;

/// <summary>What a prize tip tells of.</summary>
public enum YieldTipType
{
    /// <summary>A prize.</summary>
    Null,

    /// <summary>What something brings in by itself changed.</summary>
    Yield,

    /// <summary>How much of that can be kept changed.</summary>
    Stockpile,
}
