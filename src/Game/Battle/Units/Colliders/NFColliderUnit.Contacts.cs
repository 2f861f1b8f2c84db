namespace Keepfall.Game;

/// <summary>What a unit hears of its contacts. Trees and scripts listen here; the events are only made for those who do.</summary>
public abstract partial class NFColliderUnit
{
    QelEvent<NFCollideEvent>? _OnCollide;
    bool binding;

    [RunTime] public NFCollider nfCollider { get; private set; } = null!;

    /// <summary>It hears of what touches it.</summary>
    [RunTime] public bool accept { get; private set; } = true;

    /// <summary>It meets another unit: once, however long they stay in touch. A handler that is there already isn't added again.</summary>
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

    /// <summary>All that it has met in one step.</summary>
    public event QelEvent<NFCollideEvent[]>? OnCollides;

    /// <summary>Another unit comes in touch, or no longer is.</summary>
    public event QelEvent<NFCollideEvent>? OnCollideTriggerEnter, OnCollideTriggerLeave;

    /// <summary>The same for all of a step together.</summary>
    public event QelEvent<NFCollideEvent[]>? OnColliderTriggerEnters, OnColliderTriggerLeaves;

    /// <summary>What the unit itself makes of meeting another. One handler that fails keeps no other from hearing of it.</summary>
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

    public void CollideTriggers(IReadOnlyList<NFCollider> colliders) => Tell(OnCollides, colliders);

    public void ColliderTriggerEnter(NFCollider collider) => OnCollideTriggerEnter?.Invoke(With(collider));

    public void ColliderTriggerLeave(NFCollider collider) => OnCollideTriggerLeave?.Invoke(With(collider));

    public void ColliderTriggerEnters(IReadOnlyList<NFCollider> colliders) => Tell(OnColliderTriggerEnters, colliders);

    public void ColliderTriggerLeaves(IReadOnlyList<NFCollider> colliders) => Tell(OnColliderTriggerLeaves, colliders);

    /// <summary>Hears of the collider's contacts from now on, also in later lives.</summary>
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

    void Tell(QelEvent<NFCollideEvent[]>? listeners, IReadOnlyList<NFCollider> others) => listeners?.Invoke([.. others.Select(With)]);

    NFCollideEvent With(NFCollider other) => NFCollideEvent.Create(this, other.Owner!);
}
