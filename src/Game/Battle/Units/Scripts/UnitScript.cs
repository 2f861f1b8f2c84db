namespace Keepfall.Game;

/// <summary>
/// Behaviour that a unit's trees don't have. The script finds the unit on or above its object and follows it through its pooled lives.
/// Whatever it starts with the helpers of this class, or ties to <see cref="Life"/>, is undone when the unit dies, changes sides or
/// leaves with the scene. Where there is no unit, as on a show piece, no hook runs.
/// </summary>
public abstract partial class UnitScript : Component, IHasLife
{
    readonly LifeScope lives = new();

    /// <summary>The life of the unit in which the script last began.</summary>
    Lifetime begunIn;

    Action? endLife;

    /// <summary>From <see cref="Begin"/> to <see cref="End"/>. The unit's own life is longer: it includes the death show.</summary>
    public Lifetime Life => lives.Current;

    protected NFUnit unit { get; private set; } = null!;

    protected bool HasUnit => unit is not null;

    /// <summary>This client owns the unit, and so decides what it creates and destroys and what its trees are told.</summary>
    protected bool Decides => unit.IsMyClient();

    /// <summary>
    /// Called once per object. Subscribe to the script's own unit here: it needs no undoing and allocates nothing on reuse. Only the events that
    /// the unit's <c>Init</c> clears, such as <c>OnAttack</c> and <c>OnStopLogicChanged</c>, need <see cref="Begin"/>.
    /// </summary>
    protected virtual void Wake() { }

    /// <summary>Called at each start of the unit, before its first notice; at once when the script is added to a running unit.</summary>
    protected virtual void Begin() { }

    /// <summary>Called for a notice from one of the unit's trees. Those of death trees come after <see cref="End"/>.</summary>
    protected virtual void Notice(string name, NFActionTree tree) { }

    /// <summary>Called when the unit is destroyed and still visible, but not for a change of sides or at the end of the scene.</summary>
    protected virtual void Die(NFDestroyEvent? e) { }

    /// <summary>Called once for each <see cref="Begin"/>, however the life ends. Other objects may be destroyed by now.</summary>
    protected virtual void End() { }

    /// <summary>The unit that it follows. Null ends the script there: a show piece has none.</summary>
    protected virtual NFUnit? FindUnit() => Object.FindAbove<NFUnit>();

    /// <summary>Logged in a fight when there is no unit. Null for scripts that say nothing.</summary>
    protected virtual string? WithoutUnit => null;

    protected sealed override void OnWake()
    {
        if (FindUnit() is not { } found)
        {
            if (NFFight.current is not null && WithoutUnit is { } problem) Log.Error(problem);
            return;
        }
        unit = found;
        unit.OnMyStart += BeginLife;
        unit.OnMyDestroy += UnitDestroyed;
        unit.OnNoticeEvent += Noticed;
        Wake();
        // A unit that wakes as part of its start isn't registered yet.
        if (unit.Active && NFUnit.GetUnit(unit.clientId, unit.id) is { destroyed: false } record && record.unit == unit) BeginLife(unit);
    }

    protected sealed override void OnDestroy()
    {
        if (!HasUnit) return;
        EndLife();
        unit.OnMyStart -= BeginLife;
        unit.OnMyDestroy -= UnitDestroyed;
        unit.OnNoticeEvent -= Noticed;
    }

    void BeginLife(NFUnit _)
    {
        if (begunIn.Alive || !unit.Active || Destroyed) return;
        begunIn = unit.Life;
        lives.Begin();
        begunIn.OnEnd(endLife ??= EndLife);
        Begin();
    }

    void Noticed(string name, NFActionTree tree)
    {
        // Trees start before the unit announces its start.
        BeginLife(unit);
        Notice(name, tree);
    }

    void UnitDestroyed(NFDestroyEvent? e)
    {
        if (!lives.Alive) return;
        try
        {
            Die(e);
        }
        catch (Exception error)
        {
            Log.Error(this, error);
        }
        // A broken block can be repaired without a new start.
        if (unit is not NFStage) EndLife();
    }

    /// <summary>For a unit that vanishes without being destroyed.</summary>
    internal void EndLife()
    {
        if (!lives.Alive) return;
        lives.End();
        End();
    }
}

/// <summary>A script for units of one class.</summary>
public abstract class UnitScript<TUnit> : UnitScript where TUnit : NFUnit
{
    protected new TUnit unit => (TUnit)base.unit;

    protected override NFUnit? FindUnit() => Object.FindAbove<TUnit>();
}
