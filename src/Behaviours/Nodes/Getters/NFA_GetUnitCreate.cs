namespace Keepfall.Game;

/// <summary>Reads a unit's creator and the hero in its creator chain.</summary>
public sealed class NFA_GetUnitCreate : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? listenUnitName;
    [NFWrites<NFUnitInfo>] public string? createUnitName, createRoleName;

    protected override void Run(object? arg)
    {
        if (RecordAtOrOwn(listenUnitName) is not { } record) return;
        Write(createUnitName, record.creater);
        Write(createRoleName, record.createrRole);
    }
}
