namespace Keepfall.Game;

/// <summary>A wait for seconds of fight time. Yield it once: finished waits are used again.</summary>
public sealed class QelWaitTime : ISleepWait
{
    public static readonly Stack<QelWaitTime> Pools = new();

    public float waitTime;

    /// <summary>How many turns were spare when last asked, and what they leave of the wait.</summary>
    (long Turns, float Left) sleep;

    public bool WaitResult
    {
        get
        {
            waitTime -= QelFixedUpdateManager.deltaTime;
            if (waitTime > 0) return false;
            Recycle(this);
            return true;
        }
    }

    long ISleepWait.SpareTurns(float step)
    {
        sleep.Left = waitTime;
        return sleep.Turns = Countdown.Run(ref sleep.Left, step, int.MaxValue);
    }

    void ISleepWait.Skip(long turns, float step)
    {
        if (turns == sleep.Turns) waitTime = sleep.Left;
        else Countdown.Run(ref waitTime, step, turns);
    }

    public static QelWaitTime Wait(float time) => GetInstance(time);

    public static QelWaitTime GetInstance(float time)
    {
        if (!Pools.TryPop(out var wait)) wait = new QelWaitTime();
        wait.waitTime = time;
        return wait;
    }

    public static void Recycle(QelWaitTime wait) => Pools.Push(wait);
}
