using System.Collections;

namespace Keepfall.Game;

/// <summary>A routine of the fight clock that its user keeps, so that starting it anew costs no memory. It waits on itself between its turns.</summary>
abstract class LastingRoutine : IEnumerator, ISleepWait
{
    QelRoutine? routine;

    public object Current => this;

    public virtual bool WaitResult => true;

    /// <summary>Lets it run from now on, behind all other routines. One that runs already goes there.</summary>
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
