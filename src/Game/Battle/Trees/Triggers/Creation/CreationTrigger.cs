namespace Keepfall.Game;

/// <summary>A unit makes another one.</summary>
public abstract class CreationTrigger : QueueTrigger<NFUnitInfo, NFCreateUnitEvent>
{
    /// <summary>Who is told of it; without a name the tree's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    [NFWrites<NFUnitInfo>] public string? createUnitData;

    protected override NFUnitInfo? FindSource() => InfoOf(listenUnitName) is { } info && info.unit.IsLive() ? info : null;

    protected override NFUnit? ListenedUnit(NFUnitInfo source) => source.unit;

    protected override void Write(NFCreateUnitEvent made) => SetDataToBBTree(createUnitData, made.createUnit);
}
