namespace Keepfall.Game;

/// <summary>What a condition of a level does.</summary>
public enum EndTaskType
{
    /// <summary>Ends the level, which may be won or lost.</summary>
    End,

    /// <summary>Wins the level if it holds at the end.</summary>
    Win,

    /// <summary>Ends the level, which is lost.</summary>
    Lose,
}
