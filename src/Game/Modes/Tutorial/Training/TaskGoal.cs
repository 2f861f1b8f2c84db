namespace Keepfall.Game;

/// <summary>How the count of a task decides it.</summary>
public enum TaskGoal
{
    /// <summary>Achieved at the target.</summary>
    Reach,

    /// <summary>Failed at the target; achieved when the level ends before.</summary>
    StayBelow,

    /// <summary>Failed below the target; achieved when the level ends before.</summary>
    Keep,

    /// <summary>The watch decides by itself.</summary>
    Own,
}
