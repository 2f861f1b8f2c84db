namespace Keepfall.Game;

/// <summary>An id source and a registry of live units for scene objects. Fight logic uses the records of <see cref="NFUnit.GetUnit(byte, int)"/>.</summary>
public class NF_Unit : NFRunAbleWithMono
{
    public const string PROP_IMMUNE_TAGS = "immune_tags", DEFAULT = "default";

    static readonly Dictionary<(byte ClientId, int Id), NFUnit> _allUnits = [];
    static int _unitId;

    public int id;
    public byte clientId;

    /// <summary>Counts from 1 and starts over after the largest int.</summary>
    public static int GetId() => _unitId = _unitId % int.MaxValue + 1;

    public static NFUnit? GetUnit(byte clientId, int id) => _allUnits.GetValueOrDefault((clientId, id));

    public static void SetUnit(NFUnit unit) => _allUnits[(unit.clientId, unit.id)] = unit;

    public static void RemoveUnit(NFUnit unit) => _allUnits.Remove((unit.clientId, unit.id));

    /// <summary>Only for the pooled kinds: heroes and enemies are refused.</summary>
    public static NFAssetType GetAssetType(Type t) =>
        t.IsAssignableTo(typeof(NFSpecialActionUnit)) ? throw new QelException("不是Unit的子类" + t.FullName) : NFUnit.GetAssetType(t);
}
