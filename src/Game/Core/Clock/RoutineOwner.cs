namespace Keepfall.Game;

/// <summary>The routines that one component owns. Those that sleep are woken when the component is switched off or pauses.</summary>
sealed class RoutineOwner : ISwitchWatcher
{
    public readonly QelFixedUpdateManager Clock;
    public readonly List<QelRoutine> Routines = [];

    public RoutineOwner(QelFixedUpdateManager clock, Component component)
    {
        Clock = clock;
        if (component is IQelPauseRoutine pause) pause.OnPauseRoutine += WakeAll;
    }

    public void SwitchedOff() => WakeAll();

    void WakeAll()
    {
        foreach (var routine in Routines) Clock.Wake(routine);
    }
}
