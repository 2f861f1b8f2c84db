namespace Keepfall.Game;

/// <summary>Checks a transition from time to time.</summary>
sealed class PeriodicCheck(NFTransition transition) : LastingRoutine
{
    float waited;

    public override bool WaitResult => transition.checkRate <= (waited += QelFixedUpdateManager.deltaTime);

    public void Start()
    {
        waited = 0;
        Start(transition.unit);
    }

    public override bool MoveNext()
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

    public override long SpareTurns(float step)
    {
        // Adds up as the turns would, where rounding can make one more of them.
        var turns = 0;
        for (var sum = waited + step; sum < transition.checkRate && turns < ushort.MaxValue; sum += step) turns++;
        return turns;
    }

    public override void Skip(long turns, float step)
    {
        for (; turns > 0; turns--) waited += step;
    }
}
