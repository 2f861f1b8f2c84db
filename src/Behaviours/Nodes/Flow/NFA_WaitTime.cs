namespace Keepfall.Game;

/// <summary>Waits for seconds of fight time. Time in which the unit's logic is paused doesn't count.</summary>
public sealed class NFA_WaitTime : NFActionParam
{
    [NFFormula] public string? waitTime;

    float pausedBefore;

    public override float stopTime => base.stopTime + (unit.PausedTime - pausedBefore);

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        var wait = Evaluate(waitTime, .01f);
        pausedBefore = unit.PausedTime;
        if (wait == 0) MyStop();
        else stopTime = QelFixedUpdateManager.time + wait;
    }
}
