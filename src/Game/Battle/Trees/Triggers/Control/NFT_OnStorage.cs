/*
 * Narrows the events of the shared NFStorage.current down to one unit, one skill and one state.
 */
namespace Keepfall.Game;

/// <summary>A unit's charging of a skill changes state.</summary>
public sealed class NFT_OnStorage : EventTrigger<NFStorage, NFStorageStateEvent>
{
    [NFParam] public int skillID;
    [NFParam] public NFStorageStateEvent.StorageStateType storageStateType;
    [NFReads<NFUnitInfo>] public string? listenUnit;

    /// <summary>
    /// Replaced on every FindSource call, so Concerns compares with the unit found by the latest
    /// lookup.
    /// </summary>
    NFUnitInfo? unitInfo;

    protected override NFStorage? FindSource()
    {
        unitInfo = InfoOf(listenUnit);
        // Without a unit to compare with, there is nothing to listen to.
        return unitInfo is null ? null : NFStorage.current;
    }

    protected override bool Concerns(NFStorageStateEvent state) =>
        state.storageUnit == unitInfo && state.skillID == skillID && state.stateType == storageStateType;

    /// <summary>
    /// The next node gets no payload from this event.
    /// </summary>
    protected override object? Para(NFStorageStateEvent state) => null;

    protected override void Listen(NFStorage source) => source.OnStorage += Handler;

    protected override void Unlisten(NFStorage source) => source.OnStorage -= Handler;
}
