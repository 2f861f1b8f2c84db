namespace Keepfall.Game;

/// <summary>Contact tracking: a trigger event fires once per other collider, enter and leave events whenever the overlap changes.</summary>
public sealed partial class NFCollider
{
    /// <summary>Colliders already triggered. Removing one lets it trigger again.</summary>
    public readonly HashSet<NFCollider> hasTriggers = [];

    /// <summary>Colliders that never trigger.</summary>
    readonly HashSet<NFCollider> ignoreTriggers = [];

    /// <summary>
    /// Colliders that have this one in their <see cref="hasTriggers"/>. It removes itself there on stopping, so it can trigger again when reused.
    /// </summary>
    readonly HashSet<NFCollider> metBy = [];

    readonly List<NFCollider> touching = [], met = [], entered = [], left = [];

    /// <summary>Registration number in <see cref="NFPhysic2D"/>; 0 when not registered.</summary>
    internal int node;

    bool checkRange;

    /// <summary>Colliders overlapping in this step.</summary>
    [RunTime] public HashSet<NFCollider> currnetColliders { get; private set; } = [];

    /// <summary>Colliders overlapping in the last step. Removing one raises its enter event again.</summary>
    [RunTime] public HashSet<NFCollider> lastColliders { get; private set; } = [];

    /// <summary>Raised on the first contact with each other collider.</summary>
    public event QelEvent<NFCollider>? OnMyTrigger;

    /// <summary>Raised when an overlap begins or ends.</summary>
    public event QelEvent<NFCollider>? OnTriggerEnter, OnTriggerOuter;

    /// <summary>Batched forms of the events above, once a step. The list is valid only during the call.</summary>
    public event QelEvent<IReadOnlyList<NFCollider>>? OnMyTriggers, OnTriggerEnters, OnTriggerOuters;

    public event QelEvent<NFCollider>? OnStop;

    public void IgnoreUnit(NFColliderUnit? unit)
    {
        if (unit?.nfCollider is { } other) ignoreTriggers.Add(other);
    }

    public void UnIgnoreUnit(NFColliderUnit? unit)
    {
        if (unit?.nfCollider is { } other) ignoreTriggers.Remove(other);
    }

    /// <summary>Lets every collider trigger again.</summary>
    public void ClearTrrigger() => hasTriggers.Clear();

    public void CheckOnStop(NFCollider c) => hasTriggers.Remove(c);

    /// <summary>Raises <see cref="OnMyTrigger"/>, unless the other collider is ignored or has already triggered.</summary>
    /// <param name="each">Also triggers the other collider with this one.</param>
    public void MyTrigger(NFCollider other, bool each)
    {
        if (!Active || ignoreTriggers.Contains(other) || !hasTriggers.Add(other)) return;
        other.metBy.Add(this);
        try
        {
            OnMyTrigger?.Invoke(other);
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
        if (each) other.MyTrigger(this, each: false);
    }

    /// <summary>Raises the trigger, enter and leave events of this step.</summary>
    /// <inheritdoc cref="MyTrigger" path="/param"/>
    public void PhysicTriggerOnce(bool each)
    {
        if (!Active) return;
        // Iterate over a copy: a handler may restart this collider, which clears its sets.
        touching.Clear();
        touching.AddRange(currnetColliders);
        met.Clear();
        entered.Clear();
        foreach (var other in touching)
        {
            if (!hasTriggers.Contains(other)) met.Add(other);
            MyTrigger(other, each);
            if (!checkRange || lastColliders.Contains(other)) continue;
            OnTriggerEnter?.Invoke(other);
            entered.Add(other);
        }
        if (met.Count > 0) OnMyTriggers?.Invoke(met);
        if (entered.Count > 0) OnTriggerEnters?.Invoke(entered);
        if (!checkRange) return;

        left.Clear();
        foreach (var other in lastColliders)
            if (!currnetColliders.Contains(other)) left.Add(other);
        foreach (var other in left) OnTriggerOuter?.Invoke(other);
        if (left.Count > 0) OnTriggerOuters?.Invoke(left);
        (lastColliders, currnetColliders) = (currnetColliders, lastColliders);
    }
}
