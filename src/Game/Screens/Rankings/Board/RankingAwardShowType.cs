namespace Keepfall.Game;

/// <summary>What the title that a ranking brings depends on, as in its table.</summary>
public enum RankingAwardShowType
{
    Null,

    /// <summary>The place.</summary>
    Setion,

    /// <summary>The tier.</summary>
    Dan,
}
