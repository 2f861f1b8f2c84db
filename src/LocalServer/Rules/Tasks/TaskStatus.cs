namespace Keepfall.LocalServer;

/// <summary>The "status" of a task or of a prize.</summary>
public enum TaskStatus
{
    UnderWay,
    Done,

    /// <summary>Its prize was taken.</summary>
    Taken,
}
