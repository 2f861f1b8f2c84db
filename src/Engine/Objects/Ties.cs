namespace Keepfall.Engine;

/// <summary>A component's optional state: its slots in the step lists (-1 for none), its routines, tweens and watcher.</summary>
sealed class Ties
{
    public int FrameSlot = -1;
    public int MotionSlot = -1;
    public int LateSlot = -1;
    public List<Routine>? Routines;
    public TweenJob? Tweens;
    public ISwitchWatcher? Watcher;
}
