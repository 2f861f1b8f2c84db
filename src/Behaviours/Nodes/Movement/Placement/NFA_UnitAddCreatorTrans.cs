namespace Keepfall.Game;

/// <summary>Parents one unit to another, so that it moves along.</summary>
public sealed class NFA_UnitAddCreatorTrans : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? sunUnit, fatherUnit;

    /// <summary>Keeps the child's world position instead of moving it to the parent's origin.</summary>
    [NFParam] public bool dontChangeLocalPosition;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(fatherUnit);
        SetBBKeys<NFUnitInfo>(sunUnit);
    }

    protected override void Run()
    {
        if (UnitAt(fatherUnit) is not { } father || UnitAt(sunUnit) is not { } child) return;
        child.Object.SetParent(father.Object, keepWorld: true);
        if (!dontChangeLocalPosition) child.Transform.LocalPosition = default;

        // Detach when the parent stops, or the child would be pooled with it and reappear on another unit.
        father.Life.OnEitherEnd(child.Life, () =>
        {
            if (child is { Active: true, Destroyed: false } && child.Object.Parent == father.Object)
                child.Object.SetParent(NFFight.current?.Object, keepWorld: true);
        });
    }
}
