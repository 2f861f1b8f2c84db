namespace Keepfall.Game;

/// <summary>A way that listens to something while the tree stands before it.</summary>
/// <typeparam name="S">Who tells of what happens.</typeparam>
public abstract class SourceTrigger<S> : NFTEventTransition where S : class
{
    readonly Action stopListening;

    /// <summary>The life of the unit that it listens to. The same object in its next life is another source.</summary>
    Lifetime sourceLife;

    protected SourceTrigger() => stopListening = StopListening;

    /// <summary>To whom it listens, or did last.</summary>
    protected S? Source { get; private set; }

    protected bool IsListening { get; private set; }

    /// <summary>It listens on when the tree has gone another way.</summary>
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
            throw new QelException($"{this}{e.Message}");
        }
    }

    public override void MyStop()
    {
        base.MyStop();
        if (!KeepsListening) StopListening();
    }

    /// <summary>Null when there is nobody to listen to this time.</summary>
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
