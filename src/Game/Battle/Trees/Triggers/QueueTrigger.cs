namespace Keepfall.Game;

/// <summary>
/// A way whose events can wait in a queue. Then it also hears what happens while the tree is elsewhere or goes this very way, and takes the oldest
/// event each time that the tree comes back.
/// </summary>
public abstract class QueueTrigger<S, E> : EventTrigger<S, E> where S : class
{
    [NFParam] public bool IsEventList;

    readonly Queue<E> waiting = [];
    readonly QelEvent<NFTreeEndEvent> onTreeEnd;
    readonly QelEvent<NFDestroyEvent?> onUnitDestroy;
    NFUnit? listenedUnit;

    protected QueueTrigger()
    {
        onTreeEnd = _ => StopListening();
        onUnitDestroy = _ => ListenedUnitDestroyed();
    }

    protected sealed override bool KeepsListening => IsEventList;

    /// <summary>An event is used up even if it doesn't open the way; the next one waits until the tree comes back.</summary>
    protected virtual bool OnePerStart => false;

    /// <summary>Names a yes or no of the tree: whether what happened before the start is forgotten.</summary>
    protected virtual string? ForgetName => null;

    public override void Init(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        base.Init(start, end, unit, info, tree);
        waiting.Clear();
    }

    /// <summary>The unit with whose end the source has nothing more to tell; null when only the tree's end counts.</summary>
    protected virtual NFUnit? ListenedUnit(S source) => null;

    protected virtual void ListenedUnitDestroyed() => StopListening();

    protected sealed override void Receive(E e)
    {
        if (IsEventList)
        {
            waiting.Enqueue(e);
            if (passed || OnePerStart && actionPara is not null) return;
            e = waiting.Dequeue();
        }
        Take(e);
    }

    protected sealed override void Started()
    {
        if (!IsEventList) return;
        if (!ForgetName.IsNullOrEmpty() && tree.GetP<bool>(ForgetName)) waiting.Clear();
        if (waiting.TryDequeue(out var oldest)) Take(oldest);
    }

    protected override void StartListening()
    {
        base.StartListening();
        if (!IsEventList) return;
        tree.OnTreeEnd += onTreeEnd;
        listenedUnit = ListenedUnit(Source!);
        if (listenedUnit is not null) listenedUnit.OnMyDestroy += onUnitDestroy;
    }

    protected override void StopListening()
    {
        if (!IsListening) return;
        base.StopListening();
        if (!IsEventList) return;
        tree.OnTreeEnd -= onTreeEnd;
        if (listenedUnit is not null) listenedUnit.OnMyDestroy -= onUnitDestroy;
    }
}
