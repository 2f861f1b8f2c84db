namespace Keepfall.Game;

/// <summary>Removes the wire that a unit carries.</summary>
public sealed class NFA_ClearWire : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string opUnit = "";

    protected override void DeclareKeys() => SetBBKeys<NFUnitInfo>(opUnit);

    protected override void Run() => UnitAt(opUnit)?.Get<Line>()?.DestroyNow();
}
