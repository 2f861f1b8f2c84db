namespace Keepfall.Game;

/// <summary>A transition that subscribes to a source while its start node is the current node.</summary>
/// <typeparam name="S">The type of the event source.</typeparam>
public abstract class SourceTrigger<S> : NFTEventTransition where S : class
{
    readonly Action stopListening;

    /// <summary>Lifetime of the source unit. Listening ends with it, because the pooled object will be reused.</summary>
    Lifetime sourceLife;

    protected SourceTrigger() => stopListening = StopListening;

    /// <summary>The current or most recent source.</summary>
    protected S? Source { get; private set; }

    protected bool IsListening { get; private set; }

    /// <summary>Stays subscribed after the tree has left the start node.</summary>
    protected virtual bool KeepsListening => false;

    public override void Init(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        StopListening();
        Source = null;
        base.Init(start, end, unit, info, tree);
    }

    public sealed override void MyStart()
    {
        MyStart(autoPass: false);
        try
        {
            var source = FindSource();
            if (source != Source || source is null) StopListening();
            Source = source ?? Source;
            if (source is not null && !IsListening) StartListening();
            Started();
        }
        catch (Exception e)
        {
            throw new QelException($"{this}{e.Message}", e);
        }
    }

    public override void MyStop()
    {
        base.MyStop();
        if (!KeepsListening) StopListening();
    }

    /// <summary>Null when there is nothing to listen to this time.</summary>
    protected abstract S? FindSource();

    protected abstract void Listen(S source);

    protected abstract void Unlisten(S source);

    protected virtual void StartListening()
    {
        IsListening = true;
        Listen(Source!);
        sourceLife = (Source as NFUnit)?.Life ?? default;
        if (sourceLife.Alive) sourceLife.OnEnd(stopListening);
    }

    protected virtual void StopListening()
    {
        if (!IsListening) return;
        IsListening = false;
        sourceLife.Forget(stopListening);
        Unlisten(Source!);
    }

    protected virtual void Started() { }
}
