namespace Keepfall.Game;

/// <summary>One step of an effect. By default it has no start or end state, and playing back is the same as playing.</summary>
public abstract class VEffectBase : ViewAction
{
    /// <summary>From the start state to the end state. Await the task once.</summary>
    public abstract ValueTask Play();

    public virtual ValueTask PlayBack() => Play();

    /// <summary>Stops playing and leaves the current values.</summary>
    public virtual void Stop() { }

    public virtual void ResetToStart() { }

    public virtual void ResetToEnd() { }

    /// <summary>Captures the target's current value as the start value.</summary>
    public virtual void GetStartValue() { }

    public virtual void GetEndValue() { }
}
