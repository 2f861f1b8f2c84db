namespace Keepfall.Game;

/// <summary>Checks a transition every <c>checkRate</c> seconds.</summary>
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
        // Sums step by step instead of dividing, to get the same rounding as real ticks.
        var turns = 0;
        for (var sum = waited + step; sum < transition.checkRate && turns < ushort.MaxValue; sum += step) turns++;
        return turns;
    }

    public override void Skip(long turns, float step)
    {
        for (; turns > 0; turns--) waited += step;
    }
}
