using System.Collections;

namespace Keepfall.Game;

/// <summary>A reusable routine of the fight clock: restarting it allocates nothing. It acts as its own wait between turns.</summary>
abstract class LastingRoutine : IEnumerator, ISleepWait
{
    QelRoutine? routine;

    public object Current => this;

    public virtual bool WaitResult => true;

    /// <summary>Starts or restarts it, last in the clock's order.</summary>
    public void Start(Component? owner)
    {
        if (routine is null || routine.resource != owner) routine = new(this, owner);
        QelFixedUpdateManager.current!.StartAgain(routine);
    }

    public void Stop() => routine?.Clock?.StopTask(routine);

    public void Wake() => routine?.Wake();

    public abstract bool MoveNext();

    public abstract long SpareTurns(float step);

    public virtual void Skip(long turns, float step) { }

    public void Reset() => throw new NotSupportedException();
}
