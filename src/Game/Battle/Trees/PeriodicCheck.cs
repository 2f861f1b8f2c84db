using System.Collections;

namespace Keepfall.Game;

/// <summary>The routine that checks a transition from time to time. The transition keeps it, so that starting it anew costs no memory.</summary>
sealed class PeriodicCheck(NFTransition transition) : IEnumerator, ISleepWait
{
    QelRoutine? routine;
    float waited;

    /// <summary>It waits on itself.</summary>
    public object Current => this;

    public bool WaitResult => transition.checkRate <= (waited += QelFixedUpdateManager.deltaTime);

    public void Start()
    {
        waited = 0;
        if (routine?.resource != transition.unit) routine = new(this, transition.unit);
        QelFixedUpdateManager.current!.StartAgain(routine);
    }

    public void Stop() => routine?.Clock?.StopTask(routine);

    public bool MoveNext()
    {
        waited = 0;
        try
        {
            transition.Check(false);
        }
        catch (Exception e)
        {
            transition.tree.LogError(e);
            return false;
        }
        return !transition.passed;
    }

    public void Reset() => throw new NotSupportedException();

    long ISleepWait.SpareTurns(float step)
    {
        // Adds up as the turns would, where rounding can make one more of them.
        var turns = 0;
        for (var sum = waited + step; sum < transition.checkRate && turns < ushort.MaxValue; sum += step) turns++;
        return turns;
    }

    void ISleepWait.Skip(long turns, float step)
    {
        for (; turns > 0; turns--) waited += step;
    }
}
