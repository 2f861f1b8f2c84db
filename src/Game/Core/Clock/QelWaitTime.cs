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
}
