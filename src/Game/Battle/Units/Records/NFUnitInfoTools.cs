namespace Keepfall.Game;

public static class NFUnitInfoTools
{
    /// <summary>Stands for no unit.</summary>
    public static readonly (byte ClientId, int Id) UNIT_NULL = (byte.MaxValue, int.MinValue);

    /// <summary>True when the record is null or its unit is destroyed.</summary>
    public static bool CheckNoneOrDes(NFUnitInfo? record) => record is null or { destroyed: true } || !record.unit.IsLive();

    public static (byte ClientId, int Id) GetBase(NFUnitInfo? record) => record is null ? UNIT_NULL : (record.clientId, record.id);
}
