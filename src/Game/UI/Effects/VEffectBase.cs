namespace Keepfall.Game;

/// <summary>A step of an effect. Most have no start or end of their own and do the same backwards.</summary>
public abstract class VEffectBase : ViewAction
{
    /// <summary>From the start state to the end state. Await the task once.</summary>
    public abstract ValueTask Play();

    public virtual ValueTask PlayBack() => Play();

    /// <summary>Leaves everything where it is.</summary>
    public virtual void Stop() { }

    public virtual void ResetToStart() { }

    public virtual void ResetToEnd() { }

    /// <summary>Stores what the target shows now as the start.</summary>
    public virtual void GetStartValue() { }

    public virtual void GetEndValue() { }
}
