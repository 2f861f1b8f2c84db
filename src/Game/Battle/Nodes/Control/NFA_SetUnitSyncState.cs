namespace Keepfall.Game;

/// <summary>Cuts a unit off the fight-event relay, or lets it take part again.</summary>
public sealed class NFA_SetUnitSyncState : NFInstantAction
{
    /// <summary>Without it the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitInfo;

    [NFParam] public bool syncState;

    protected override void Run(object? arg) => Read(targetUnitInfo, unit.GetInfo())?.syncClose = !syncState;
}
