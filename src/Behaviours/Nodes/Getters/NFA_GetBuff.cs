namespace Keepfall.Game;

/// <summary>Finds the oldest buff of a template on a unit. When there is none, it writes nothing.</summary>
public sealed class NFA_GetBuff : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitName;
    [NFParam(NFIDType.Buff, Needed = true)] public string? templateId;
    [NFWrites<NFUnitInfo>(Needed = true)] public string? pDataName;

    protected override void Run(object? arg)
    {
        var bearer = targetUnitName.IsNullOrEmpty() ? unit.GetInfo() : RecordIfAny(targetUnitName);
        if (bearer?.nowBuffs.Find(buff => buff.templateId == templateId) is { } found) Write(pDataName, found);
    }
}
