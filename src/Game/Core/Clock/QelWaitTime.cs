namespace Keepfall.Game;

/// <summary>Waits for seconds of fight time. Yield an instance only once: it returns to a pool when done.</summary>
public sealed class QelWaitTime : ISleepWait
{
    public static readonly Stack<QelWaitTime> Pools = new();

    public float waitTime;

    /// <summary>The last result of SpareTurns, and the wait time left after those turns.</summary>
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
