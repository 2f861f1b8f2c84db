/*
 * Carries one change of a unit's charge into NFStorage.StorageEvent, which applies it or hands it
 * to the fight sync first.
 */
namespace Keepfall.Game;

/// <summary>How far a unit is with charging a skill.</summary>
public sealed class NFStorageStateEvent : INFSerializable
{
    public enum StorageStateType
    {
        Begin,
        End,
        Cancel,
        /// <summary>
        /// Leaves the running charge task alone, while the other three stop it and Begin then
        /// starts a new one.
        /// </summary>
        Max,
    }

    public NFUnitInfo? storageUnit;
    public StorageStateType stateType;

    /// <summary>Seconds until it is full.</summary>
    public float maxStorageTime;

    /// <summary>Seconds so far.</summary>
    public float storageTime;

    public int skillID;

    [NonSerialized] public bool pause;

    public static NFStorageStateEvent Create(NFUnitInfo? storageUnit, StorageStateType stateType, float maxStorageTime, float storageTime, int skillID) =>
        new() { storageUnit = storageUnit, stateType = stateType, maxStorageTime = maxStorageTime, storageTime = storageTime, skillID = skillID };

    /// <summary>
    /// Does not copy pause, so the copy starts with it false.
    /// </summary>
    public NFStorageStateEvent Clone() => Create(storageUnit, stateType, maxStorageTime, storageTime, skillID);

    /// <summary>
    /// Changes this very object, so the charge routine, which still reads its own event, calls
    /// Clone first.
    /// </summary>
    public NFStorageStateEvent ChangeType(StorageStateType stateType)
    {
        this.stateType = stateType;
        return this;
    }
}
