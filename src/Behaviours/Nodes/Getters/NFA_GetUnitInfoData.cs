namespace Keepfall.Game;

/// <summary>Reads one field of a unit's record, even after the unit is gone.</summary>
public sealed class NFA_GetUnitInfoData : NFInstantAction
{
    public enum UnitInfoDataType { 单位等级, 队伍类型, 创建下标, 创建技能, 单位ID, 单位数据 }

    [NFReads<NFUnitInfo>] public string? unitName;
    [NFParam] public UnitInfoDataType unitInfoDataType;

    /// <summary>For 单位数据: the key in the unit's row.</summary>
    [NFParam] public string inKey = "";

    /// <summary>For 单位数据: the type as which it is read.</summary>
    [NFTypeName] public string? intCheckType;

    [NFWrites<int>] public string? outInt;
    [NFWrites<TeamType>] public string? outTeamType;
    [NFWrites<object>] public string outData = "";

    protected override void Run(object? arg)
    {
        if (Read<NFUnitInfo>(unitName) is not { } record) return;
        switch (unitInfoDataType)
        {
            case UnitInfoDataType.单位等级: Write(outInt, record.level); break;
            case UnitInfoDataType.队伍类型:
                // Untyped, so that a variable of whole numbers takes it too.
                if (!outTeamType.IsNullOrEmpty()) tree.SetObjP(outTeamType, record.teamType);
                break;
            case UnitInfoDataType.创建下标: Write(outInt, record.createUnitParam?.createIndex ?? -1); break;
            case UnitInfoDataType.创建技能: Write(outInt, record.info?.GetVal("depend", -1) ?? -1); break;
            case UnitInfoDataType.单位ID: Write(outInt, record.id); break;
            case UnitInfoDataType.单位数据: tree.SetObjP(outData, record.info?.GetVal2(NFTypeNameAttribute.Find(intCheckType), inKey)); break;
        }
    }
}
