namespace Keepfall.Game;

/// <summary>The registry of unit records, keyed by the creating client's id and the unit's id.</summary>
public partial class NFUnit
{
    /// <summary>The records of all units of the fight, also of those that are gone.</summary>
    static readonly Dictionary<(byte ClientId, int Id), NFUnitInfo> _allUnits = new(1024);

    /// <summary>Size of each client's id range. The ranges are separate because a client creates units for the other while that one is silent.</summary>
    const int IdsOfClient = 1_000_000;

    static int _unitID;

    /// <summary>Allocates the next unit id of this client.</summary>
    public static int GetID() => _unitID = PeekID() + 1;

    /// <summary>The last id allocated.</summary>
    public static int PeekID() => _unitID == int.MaxValue ? 0 : _unitID;

    public static void InitID(byte clientId = 0) => _unitID = clientId * IdsOfClient;

    public static void SkipIDs(int count) => _unitID += count;

    /// <summary>Forgets all units, at the end of a fight.</summary>
    public static void ClearDic() => _allUnits.Clear();

    /// <summary>Forgets the units that are gone. Only for a fight without a second client, which could still name them.</summary>
    public static void ForgetGone()
    {
        foreach (var (key, record) in _allUnits)
            if (record.destroyed && record.unit is not { Active: true }) _allUnits.Remove(key);
    }

    public static IEnumerable<NFUnitInfo> AllRecords => _allUnits.Values;

    public static void SetUnit(NFUnitInfo record)
    {
        _allUnits[(record.clientId, record.id)] = record;
        NFFightSync.current?.Meet(record);
        // After a restart, new ids continue after those of the earlier run.
        if (record.id / IdsOfClient == NFFight.current?.clientId) _unitID = Math.Max(_unitID, record.id);
    }

    public static NFUnitInfo? GetUnit(byte clientId, int id) => _allUnits.GetValueOrDefault((clientId, id));

    /// <summary>Which table the units of a class have their rows in.</summary>
    public static NFAssetType GetAssetType(Type type) =>
        type.IsAssignableTo(typeof(NFArrow)) ? NFAssetType.Arrows
        : type.IsAssignableTo(typeof(NFServant)) || type.IsAssignableTo(typeof(NFEnemy)) ? NFAssetType.Servants
        : type.IsAssignableTo(typeof(NFBuff)) ? NFAssetType.Buffs
        : type.IsAssignableTo(typeof(NFStage)) ? NFAssetType.Stages
        : type.IsAssignableTo(typeof(NFRangeItem)) ? NFAssetType.Rangeitems
        : throw new QelException("不是unit的子类:" + type.FullName);

    /// <summary>The unit's record; null for a unit that never ran. Adopts a record created ahead of the unit, if there is one.</summary>
    public NFUnitInfo? GetInfo()
    {
        if (uInfo is not null || !Active) return uInfo;
        uInfo = GetUnit(clientId, id) ?? CreateUnitInfo();
        uInfo.Take(this);
        return uInfo;
    }

    /// <summary>The record if it is a <typeparamref name="T"/>, else null.</summary>
    public T? GetInfo<T>() where T : NFUnitInfo => GetInfo() as T;

    public virtual NFUnitInfo CreateUnitInfo() => new();

    /// <summary>Whether this client owns the unit and so decides what it does. Always false when spectating or replaying.</summary>
    public bool IsMyClient() => !IsOnlySeen && NFUnitInfo.IsMyClient(clientId);

    /// <summary>
    /// Whether this client can end the unit: it owns it, or has made it for the other one while that was silent. The owner may have missed such a unit,
    /// and would never end it.
    /// </summary>
    public bool CanEnd => !IsOnlySeen && (NFUnitInfo.IsMyClient(clientId) || id > 0 && id / IdsOfClient == NFFight.current?.clientId);

    static bool IsOnlySeen => ZUserData.instance is { isReplay: true } or { isWatch: true };
}
