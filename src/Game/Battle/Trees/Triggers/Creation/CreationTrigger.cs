namespace Keepfall.Game;

/// <summary>Base of the triggers for one unit creating another.</summary>
public abstract class CreationTrigger : QueueTrigger<NFUnitInfo, NFCreateUnitEvent>
{
    /// <summary>The unit to listen to; defaults to the tree's own.</summary>
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    [NFWrites<NFUnitInfo>] public string? createUnitData;

    protected override NFUnitInfo? FindSource() => InfoOf(listenUnitName) is { } info && info.unit.IsLive() ? info : null;

    protected override NFUnit? ListenedUnit(NFUnitInfo source) => source.unit;

    protected override void Write(NFCreateUnitEvent made) => SetDataToBBTree(createUnitData, made.createUnit);
}
