using System.Collections;

namespace Keepfall.Game;

/// <summary>A routine of the fight clock. It runs while its owner exists, is enabled and has its object's Active flag set.</summary>
public sealed class QelRoutine : QelTask
{
    public readonly Component? resource;

    /// <summary>For callers' own use; the clock raises neither of the two.</summary>
    public Action<QelRoutine>? OnPause, OnRestart;

    /// <summary>Raised when someone stops the routine, not when it ends by itself.</summary>
    public Action<QelRoutine>? OnStop;

    /// <summary>The factory of the body, if one was given.</summary>
    public readonly Func<IEnumerator>? fun;

    /// <summary>When set, every change of the routine's state is written to the fight log under this key.</summary>
    public string? debugKey;

    /// <summary>The clock that runs it; another one may be live by the time it is stopped.</summary>
    internal QelFixedUpdateManager? Clock;

    /// <summary>Its index in the clock's routine list.</summary>
    internal int Slot;

    /// <summary>While it sleeps: the step that wakes it, and the last step its wait has counted.</summary>
    internal long WakeStep, CountedStep;

    public QelRoutine(IEnumerator enumerator, Component? resource) : this(enumerator, resource, null, null) { }

    public QelRoutine(IEnumerator enumerator, Component? resource, string? name, Func<IEnumerator>? fun)
    {
        Init(enumerator, name);
        this.resource = resource;
        this.fun = fun;
        qelPauseRoutine = resource as IQelPauseRoutine;
    }

    /// <summary>It has neither ended nor been stopped.</summary>
    public bool Running => !needStop && Clock?.Holds(this) == true;

    public void Stop() => Clock?.StopTask(this);

    internal bool Asleep => WakeStep != 0;

    /// <summary>Checks the object's own Active flag: an inactive ancestor doesn't stop the routine.</summary>
    internal bool OwnerLives => resource.IsLive() && resource.Enabled && resource.Object.Active;

    /// <summary>Wakes it early, after a change that its wait may depend on.</summary>
    internal void Wake() => Clock?.Wake(this);

    internal void Trace(string state)
    {
        if (debugKey is not null) FightLog.Log(debugKey, $"\n[{Time.Now}]({name}){state}");
    }
}
