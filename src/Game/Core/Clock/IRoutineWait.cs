namespace Keepfall.Game;

/// <summary>What a routine of the fight clock may yield to wait on.</summary>
public interface IRoutineWait
{
    /// <summary>Polled once a step; true ends the wait.</summary>
    bool WaitResult { get; }
}
