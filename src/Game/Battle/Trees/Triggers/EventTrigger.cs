namespace Keepfall.Game;

/// <summary>
/// A transition triggered by an event. Subclasses choose the source, filter the events, and write event data to the tree before the expression is
/// evaluated. The event is also the next node's payload.
/// </summary>
public abstract class EventTrigger<S, E> : SourceTrigger<S> where S : class
{
    /// <summary>The delegate to subscribe to the source's event.</summary>
    protected readonly QelEvent<E> Handler;

    protected EventTrigger() => Handler = OnEvent;

    protected void OnEvent(E e)
    {
        // An earlier handler of the same event may have stopped the tree.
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

    /// <summary>The payload for the next node.</summary>
    protected virtual object? Para(E e) => e;
}
