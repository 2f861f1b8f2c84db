namespace Keepfall.Game;

/// <summary>The result of advancing a task by one turn.</summary>
enum TaskTurn
{
    Waits,
    Resumed,
    Ended,
    /// <summary>The body yielded something that can't be waited on.</summary>
    Refused,
}
