namespace Keepfall.Game;

/// <summary>Hangs one unit on another, so that it moves along.</summary>
public sealed class NFA_UnitAddCreatorTrans : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? sunUnit, fatherUnit;

    /// <summary>It stays where it is instead of going to the other's origin.</summary>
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

        // Or it would go into the pool with the other, and come out again on a stranger.
        father.Life.OnEitherEnd(child.Life, () =>
        {
            if (child is { Active: true, Destroyed: false } && child.Object.Parent == father.Object) child.Object.SetParent(NFFight.current?.Object, keepWorld: true);
        });
    }
}
