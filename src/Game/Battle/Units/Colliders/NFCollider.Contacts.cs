namespace Keepfall.Game;

/// <summary>What a body makes of its contacts: each other one is met once, and tracked while it stays in touch.</summary>
public sealed partial class NFCollider
{
    /// <summary>Those met already. One that is taken out can be met again.</summary>
    public readonly HashSet<NFCollider> hasTriggers = [];

    /// <summary>Those never met.</summary>
    readonly HashSet<NFCollider> ignoreTriggers = [];

    /// <summary>Those that have met this one. They forget it when it stops, so that its next life is met anew.</summary>
    readonly HashSet<NFCollider> metBy = [];

    readonly List<NFCollider> touching = [], met = [], entered = [], left = [];

    /// <summary>Its place in the list of <see cref="NFPhysic2D"/>; 0 when it isn't there.</summary>
    internal int node;

    bool checkRange;

    /// <summary>Those in touch in this step.</summary>
    [RunTime] public HashSet<NFCollider> currnetColliders { get; private set; } = [];

    /// <summary>Those in touch in the last step. One that is taken out comes in touch anew.</summary>
    [RunTime] public HashSet<NFCollider> lastColliders { get; private set; } = [];

    /// <summary>It meets another one.</summary>
    public event QelEvent<NFCollider>? OnMyTrigger;

    /// <summary>Another one comes in touch, or no longer is.</summary>
    public event QelEvent<NFCollider>? OnTriggerEnter, OnTriggerOuter;

    /// <summary>The same for all of a step together. The list is only good during the call.</summary>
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

    /// <summary>Whoever is in touch counts as met anew.</summary>
    public void ClearTrrigger() => hasTriggers.Clear();

    public void CheckOnStop(NFCollider c) => hasTriggers.Remove(c);

    /// <summary>Meets another one, unless it has already.</summary>
    /// <param name="each">Then the other one meets this one as well.</param>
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

    /// <summary>Tells what has changed since the last step.</summary>
    /// <inheritdoc cref="MyTrigger" path="/param"/>
    public void PhysicTriggerOnce(bool each)
    {
        if (!Active) return;
        // Those who hear of a contact may restart this collider, which empties its sets.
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
