namespace Keepfall.Game;

/// <summary>Reads who created a unit, and the hero for whom.</summary>
public sealed class NFA_GetUnitCreate : NFInstantAction
{
    /// <summary>The node's own unit without it.</summary>
    [NFReads<NFUnitInfo>] public string? listenUnitName;
    [NFWrites<NFUnitInfo>] public string? createUnitName, createRoleName;

    protected override void Run(object? arg)
    {
        if (RecordAtOrOwn(listenUnitName) is not { } record) return;
        Write(createUnitName, record.creater);
        Write(createRoleName, record.createrRole);
    }
}
