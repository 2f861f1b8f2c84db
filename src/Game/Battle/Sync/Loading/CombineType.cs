namespace Keepfall.Game;

/// <summary>How one progress bar shows several loads.</summary>
public enum CombineType
{
    /// <summary>One after the other, each from 0.</summary>
    InTurn,
    /// <summary>Shows the load with the least progress.</summary>
    Slowest,
}
