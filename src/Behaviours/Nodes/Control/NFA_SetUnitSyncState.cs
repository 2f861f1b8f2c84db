namespace Keepfall.Game;

/// <summary>Sets whether a unit receives relayed fight events.</summary>
public sealed class NFA_SetUnitSyncState : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitInfo;

    [NFParam] public bool syncState;

    protected override void Run(object? arg) => Read(targetUnitInfo, unit.GetInfo())?.syncClose = !syncState;
}
