namespace Keepfall.Game;

/// <summary>Keeps a unit inside its limit rectangle, or lets it out.</summary>
public sealed class NFA_SetUseLimitBoundsState : NFInstantSyncAction
{
    [NFReads<NFUnitInfo>] public string? targetUnit;
    [NFParam] public bool state;

    protected override void DeclareKeys() => SetBBKeys<NFUnitInfo>(targetUnit);

    protected override void Run() => UnitAt(targetUnit)?.trans?.UseLimitBounds = state;
}
