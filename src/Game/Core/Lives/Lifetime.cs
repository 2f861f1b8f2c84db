using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// One life of a pooled object, from its start to its stop. The object's next life is a different value, so nothing that is tied to a
/// lifetime can act on the next user of the object. The default value is a life that is over.
/// </summary>
/// <example>
/// <code>
/// unit.OnHarm += Hit;
/// Life.OnEnd(() => unit.OnHarm -= Hit);    // a subscription
/// Life.Run(unit, Patrol());                // a routine
/// Life.After(unit, 2, Explode);            // a wait
/// target = enemy.Hold();                   // a reference: target.Value is null once that life of the enemy is over
/// </code>
/// </example>
public readonly record struct Lifetime
{
    readonly LifeScope? scope;
    readonly int generation;

    internal Lifetime(LifeScope scope, int generation)
    {
        this.scope = scope;
        this.generation = generation;
    }

    public bool Alive => scope?.Generation == generation;

    /// <summary>Runs an action when the life ends, or at once if it is over. Actions run in reverse order of registration.</summary>
    public void OnEnd(Action undo)
    {
        if (Alive) scope!.Undos.Add(undo);
        else undo();
    }

    /// <summary>Takes back an <see cref="OnEnd"/>.</summary>
    public void Forget(Action undo)
    {
        if (Alive) scope!.Undos.Remove(undo);
    }

    /// <summary>Runs an action once, when the first of two lives ends. For subscriptions to another pooled object.</summary>
    public void OnEitherEnd(Lifetime other, Action undo)
    {
        var self = this;
        OnEnd(Once);
        if (Alive && other != self) other.OnEnd(Once);

        void Once()
        {
            self.Forget(Once);
            other.Forget(Once);
            undo();
        }
    }

    /// <summary>Starts a routine of the fight clock that stops with this life. Null if the life is over or the body ends at once.</summary>
    /// <param name="owner">The routine pauses and stops with this component too.</param>
    public QelRoutine? Run(Component owner, IEnumerator body)
    {
        var routine = Alive ? owner.StartQelTask(body) : null;
        if (routine is not null) Adopt(routine);
        return routine;
    }

    /// <summary>Starts a frame routine that stops with this life.</summary>
    public Routine? RunFrames(Component owner, IEnumerator body)
    {
        var routine = Alive ? owner.StartRoutine(body) : null;
        if (routine is { Running: true }) OnEnd(routine.Stop);
        return routine;
    }

    /// <summary>Runs an action after seconds of fight time, unless the life ends first.</summary>
    /// <inheritdoc cref="Run" path="/param"/>
    public QelRoutine? After(Component owner, float seconds, Action action)
    {
        return Run(owner, Wait());

        IEnumerator Wait()
        {
            yield return QelWaitTime.Wait(seconds);
            action();
        }
    }

    /// <summary>The routine has already run up to its first yield, which may have ended this life.</summary>
    internal void Adopt(QelRoutine routine)
    {
        if (Alive) scope!.Add(routine);
        else routine.Stop();
    }
}
