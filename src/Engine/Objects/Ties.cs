namespace Keepfall.Engine;

/// <summary>What ties a component to others' work: its places among those that get a hook each frame, its routines and its tweens.</summary>
sealed class Ties
{
    public int FrameSlot = -1;
    public int MotionSlot = -1;
    public int LateSlot = -1;
    public List<Routine>? Routines;
    public TweenJob? Tweens;
    public ISwitchWatcher? Watcher;
}
