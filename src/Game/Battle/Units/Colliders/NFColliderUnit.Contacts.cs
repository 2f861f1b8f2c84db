namespace Keepfall.Game;

/// <summary>Contact events for trees and scripts. Event objects are allocated only when there is a handler.</summary>
public abstract partial class NFColliderUnit
{
    QelEvent<NFCollideEvent>? _OnCollide;
    bool binding;

    [RunTime] public NFCollider nfCollider { get; private set; } = null!;

    /// <summary>Whether the unit subscribes to its collider's events.</summary>
    [RunTime] public bool accept { get; private set; } = true;

    /// <summary>Raised once per other unit, however long they overlap. Adding the same handler twice has no effect.</summary>
    public event QelEvent<NFCollideEvent>? OnCollide
    {
        add
        {
            foreach (var handler in Delegate.EnumerateInvocationList(_OnCollide))
                if (handler == value) return;
            _OnCollide += value;
        }
        remove => _OnCollide -= value;
    }

    /// <summary>All first contacts of one step.</summary>
    public event QelEvent<NFCollideEvent[]>? OnCollides;

    /// <summary>Raised when an overlap with another unit begins or ends.</summary>
    public event QelEvent<NFCollideEvent>? OnCollideTriggerEnter, OnCollideTriggerLeave;

    /// <summary>Batched forms of the enter and leave events, once a step.</summary>
    public event QelEvent<NFCollideEvent[]>? OnColliderTriggerEnters, OnColliderTriggerLeaves;

    /// <summary>Handles a first contact by raising <see cref="OnCollide"/>. A handler's exception is logged, and the other handlers still run.</summary>
    public virtual void CollideTrigger(NFCollider collider)
    {
        if (_OnCollide is null) return;
        var collision = With(collider);
        foreach (var handler in Delegate.EnumerateInvocationList(_OnCollide))
        {
            try
            {
                handler(collision);
            }
            catch (Exception e)
            {
                Log.Error(this, e);
            }
        }
    }

    public void CollideTriggers(IReadOnlyList<NFCollider> colliders) => Raise(OnCollides, colliders);

    public void ColliderTriggerEnter(NFCollider collider) => OnCollideTriggerEnter?.Invoke(With(collider));

    public void ColliderTriggerLeave(NFCollider collider) => OnCollideTriggerLeave?.Invoke(With(collider));

    public void ColliderTriggerEnters(IReadOnlyList<NFCollider> colliders) => Raise(OnColliderTriggerEnters, colliders);

    public void ColliderTriggerLeaves(IReadOnlyList<NFCollider> colliders) => Raise(OnColliderTriggerLeaves, colliders);

    /// <summary>Subscribes to the collider's events, once per pooled object.</summary>
    void Listen()
    {
        if (binding) return;
        binding = true;
        nfCollider.OnMyTrigger += CollideTrigger;
        nfCollider.OnMyTriggers += CollideTriggers;
        nfCollider.OnTriggerEnter += ColliderTriggerEnter;
        nfCollider.OnTriggerEnters += ColliderTriggerEnters;
        nfCollider.OnTriggerOuter += ColliderTriggerLeave;
        nfCollider.OnTriggerOuters += ColliderTriggerLeaves;
    }

    void Raise(QelEvent<NFCollideEvent[]>? handlers, IReadOnlyList<NFCollider> others) => handlers?.Invoke([.. others.Select(With)]);

    NFCollideEvent With(NFCollider other) => NFCollideEvent.Create(this, other.Owner!);
}
