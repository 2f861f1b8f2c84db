namespace Keepfall.Game;

/// <summary>Base of the nodes that do one thing to a unit's collider. A unit that is gone or has none is left alone.</summary>
public abstract class NFColliderAction : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string opUnit = "";

    protected sealed override void Run(object? arg)
    {
        if (UnitAt(opUnit)?.Get<NFCollider>() is { } collider) Change(collider);
    }

    protected abstract void Change(NFCollider collider);
}
