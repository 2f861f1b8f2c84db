namespace Keepfall.Game;

/// <summary>An owner of routines that can hold them all; a held routine's wait stands still.</summary>
public interface IQelPauseRoutine
{
    bool PauseRoutine { get; }
}
