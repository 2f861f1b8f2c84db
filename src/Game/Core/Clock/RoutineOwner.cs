namespace Keepfall.Game;

/// <summary>The routines that one component owns. What happens to the component wakes those that sleep.</summary>
sealed class RoutineOwner(QelFixedUpdateManager clock, Component component) : ISwitchWatcher
{
    public readonly QelFixedUpdateManager Clock = clock;
    public readonly List<QelRoutine> Routines = [];
    readonly IQelPauseRoutine? pause = component as IQelPauseRoutine;

    public bool CanPause => pause is not null;

    public bool Pauses => pause!.PauseRoutine;

    /// <summary>Whether the clock asks this owner each step if it pauses.</summary>
    public bool Watched;

    public void SwitchedOff() => WakeAll();

    public void WakeAll()
    {
        foreach (var routine in Routines) Clock.Wake(routine);
    }
}
