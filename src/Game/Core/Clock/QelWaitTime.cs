namespace Keepfall.Game;

/// <summary>A wait for seconds of fight time. Yield it once: finished waits are used again.</summary>
public sealed class QelWaitTime : IRoutineWait
{
    public static readonly Stack<QelWaitTime> Pools = new();

    public float waitTime;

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

    public static QelWaitTime Wait(float time) => GetInstance(time);

    public static QelWaitTime GetInstance(float time)
    {
        if (!Pools.TryPop(out var wait)) wait = new QelWaitTime();
        wait.waitTime = time;
        return wait;
    }

    public static void Recycle(QelWaitTime wait) => Pools.Push(wait);

    /// <summary>How many steps of that length the wait still lasts, up to a limit. Counted down as the steps do it, since their rounding decides the last one.</summary>
    internal int StepsLeft(float step, int limit)
    {
        var steps = 1;
        for (var left = waitTime - step; left > 0 && steps < limit; left -= step) steps++;
        return steps;
    }

    internal void Count(long steps, float step)
    {
        for (; steps > 0; steps--) waitTime -= step;
    }
}
