namespace Keepfall.Game;

/// <summary>A unit with a body that others can touch.</summary>
public abstract class NFColliderUnit : NFUnit
{
    [RunTime] public NFCollider? nfCollider;

    /// <summary>It hears of what touches it.</summary>
    [RunTime] public bool accept = true;

    [RunTime] public float nowScale = 1;

    /// <summary>It has touched another unit.</summary>
    public event QelEvent<NFCollideEvent>? OnCollide;

    /// <summary>All that it has touched in one step.</summary>
    public event QelEvent<NFCollideEvent[]>? OnCollides;

    /// <summary>A touch begins or ends.</summary>
    public event QelEvent<NFCollideEvent>? OnCollideTriggerEnter, OnCollideTriggerLeave;

    /// <summary>All touches that begin or end in one step.</summary>
    public event QelEvent<NFCollideEvent[]>? OnColliderTriggerEnters, OnColliderTriggerLeaves;

    public virtual void CollideTrigger(NFCollider collider) => OnCollide?.Invoke(With(collider));

    public void CollideTriggers(NFCollider[] colliders) => OnCollides?.Invoke(Array.ConvertAll(colliders, With));

    public void ColliderTriggerEnter(NFCollider collider) => OnCollideTriggerEnter?.Invoke(With(collider));

    public void ColliderTriggerLeave(NFCollider collider) => OnCollideTriggerLeave?.Invoke(With(collider));

    public void ColliderTriggerEnters(NFCollider[] colliders) => OnColliderTriggerEnters?.Invoke(Array.ConvertAll(colliders, With));

    public void ColliderTriggerLeaves(NFCollider[] colliders) => OnColliderTriggerLeaves?.Invoke(Array.ConvertAll(colliders, With));

    NFCollideEvent With(NFCollider other) => NFCollideEvent.Create(this, other.Owner!);
}
