namespace Keepfall.Game;

/// <summary>An owner of routines that can hold them all; a held routine's wait stands still.</summary>
public interface IQelPauseRoutine
{
    /// <summary>Raised when <see cref="PauseRoutine"/> turns true, so that sleeping waits stop counting at that very point of the step.</summary>
    event QelEvent? OnPauseRoutine;

    bool PauseRoutine { get; }
}
