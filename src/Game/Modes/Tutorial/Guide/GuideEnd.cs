namespace Keepfall.Game;

/// <summary>How a guide has ended.</summary>
public enum GuideEnd
{
    Running,
    Done,
    Skipped,

    /// <summary>What it waited for didn't come, or its script failed.</summary>
    GaveUp,
}
