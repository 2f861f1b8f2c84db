namespace Keepfall.Game;

/// <summary>A wait that knows how long it needs no attention: its routine sleeps meanwhile and costs the clock nothing.</summary>
interface ISleepWait : IRoutineWait
{
    /// <summary>So many spare turns that only <see cref="QelRoutine.Wake"/> ends the sleep.</summary>
    const long Endless = int.MaxValue;

    /// <summary>In how many of the next turns, with steps of this length, there will be nothing to do but wait.</summary>
    long SpareTurns(float step);

    /// <summary>Makes up for turns that were left out.</summary>
    void Skip(long turns, float step);
}
