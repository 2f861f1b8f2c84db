namespace Keepfall.Game;

/// <summary>A wait that can predict its length, so that the clock skips its routine until then.</summary>
interface ISleepWait : IRoutineWait
{
    /// <summary>Sleep until <see cref="QelRoutine.Wake"/> is called.</summary>
    const long Endless = int.MaxValue;

    /// <summary>How many of the next turns can be skipped at this step length.</summary>
    long SpareTurns(float step);

    /// <summary>Accounts for skipped turns.</summary>
    void Skip(long turns, float step);
}
