namespace Keepfall.Game;

/// <summary>A change in the state of a charging skill.</summary>
public sealed class NFStorageStateEvent : INFSerializable
{
    public enum StorageStateType
    {
        Begin,
        End,
        Cancel,
        Max,
    }

    public NFUnitInfo? storageUnit;
    public StorageStateType stateType;

    /// <summary>Seconds to a full charge.</summary>
    public float maxStorageTime;

    /// <summary>Seconds charged so far.</summary>
    public float storageTime;

    public int skillID;

    /// <summary>Stops the charge from growing.</summary>
    [NonSerialized] public bool pause;

    public static NFStorageStateEvent Create(NFUnitInfo? storageUnit, StorageStateType stateType, float maxStorageTime, float storageTime, int skillID) =>
        new() { storageUnit = storageUnit, stateType = stateType, maxStorageTime = maxStorageTime, storageTime = storageTime, skillID = skillID };

    public NFStorageStateEvent Clone() => Create(storageUnit, stateType, maxStorageTime, storageTime, skillID);

    public NFStorageStateEvent ChangeType(StorageStateType stateType)
    {
        this.stateType = stateType;
        return this;
    }
}
