namespace Keepfall.Game;

/// <summary>What came of a task's turn.</summary>
enum TaskTurn
{
    Waits,
    Resumed,
    Ended,
    /// <summary>The body yielded something that can't be waited on.</summary>
    Refused,
}
