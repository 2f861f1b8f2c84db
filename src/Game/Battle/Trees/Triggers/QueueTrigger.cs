namespace Keepfall.Game;

/// <summary>
/// A trigger that can queue its events (<see cref="IsEventList"/>). It then keeps listening while the tree is at other nodes, and takes the oldest
/// event each time the tree returns to the start node.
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

    /// <summary>Takes at most one event per start, even if that event doesn't make the transition pass.</summary>
    protected virtual bool OnePerStart => false;

    /// <summary>Name of a bool tree value; when it is true, the queue is cleared at each start.</summary>
    protected virtual string? ForgetName => null;

    public override void Init(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        base.Init(start, end, unit, info, tree);
        waiting.Clear();
    }

    /// <summary>The unit whose destruction ends the listening; null to listen until the tree ends.</summary>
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
