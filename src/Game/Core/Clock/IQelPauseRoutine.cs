namespace Keepfall.Game;

/// <summary>An owner that can pause all its routines; their waits don't count down meanwhile.</summary>
public interface IQelPauseRoutine
{
    /// <summary>Raised when <see cref="PauseRoutine"/> turns true, so that sleeping waits stop counting at that very point of the step.</summary>
    event QelEvent? OnPauseRoutine;

    bool PauseRoutine { get; }
}
