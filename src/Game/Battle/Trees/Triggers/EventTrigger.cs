namespace Keepfall.Game;

/// <summary>
/// A way that opens at an event. A class says whose event it is, which ones concern it, and what it writes to the tree before the expression is
/// asked. The event goes to the next node as well.
/// </summary>
public abstract class EventTrigger<S, E> : SourceTrigger<S> where S : class
{
    /// <summary>For the source's event.</summary>
    protected readonly QelEvent<E> Handler;

    protected EventTrigger() => Handler = OnEvent;

    protected void OnEvent(E e)
    {
        // Who hears of it before may have ended the tree.
        if (!IsListening) return;
        try
        {
            Receive(e);
        }
        catch (Exception error)
        {
            LogError(error);
        }
    }

    protected virtual void Receive(E e) => Take(e);

    protected void Take(E e)
    {
        if (!Concerns(e)) return;
        actionPara = Para(e);
        Write(e);
        Check(true);
    }

    protected virtual bool Concerns(E e) => true;

    protected virtual void Write(E e) { }

    /// <summary>What the next node gets.</summary>
    protected virtual object? Para(E e) => e;
}
