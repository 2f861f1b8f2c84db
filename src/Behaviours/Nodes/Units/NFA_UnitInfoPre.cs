namespace Keepfall.Game;

/// <summary>Makes the records of units that are about to be created, so that events that arrive early for them are kept.</summary>
public sealed class NFA_UnitInfoPre : NFInstantAction
{
    public enum Team { Self, Left, Right, Middle }

    [NFParam] public Team team;
    [NFReads<int>] public string? ID;
    [NFReads<List<int>>] public string? IDList;

    /// <summary>The id of their row, or the name of a collecter with it.</summary>
    [NFParam] public string? templateID;

    /// <summary>Defaults to the level of the node's unit.</summary>
    [NFFormula] public string? UnitLevel;

    protected override void Run(object? arg)
    {
        if (templateID.IsNullOrEmpty()) return;
        var template = TextOrCollecter(templateID);
        var known = GamePara.GetNFConfig(NFAssetType.Unit, template, canNull: true) is not null;
        if ((known ? ClassOf(GamePara.CheckNFConfigType(template)) : null) is not { } type)
        {
            Log.Error($"Unit:{unit.templateId},tree:{tree.name},action:{id}--->{(known ? $"{template}类型不正确" : $"无法查找{template}的类型")}");
            return;
        }
        var side = team switch { Team.Left => TeamType.Left, Team.Right => TeamType.Right, Team.Middle => TeamType.Middle, _ => unit.GetInfo()!.teamType };
        List<int> ids = [.. Read<List<int>>(IDList) ?? []];
        if (!ID.IsNullOrEmpty()) ids.Insert(0, Read<int>(ID));
        NFUnitInfo.CreateEmptyInfos(ids, unit.clientId, template, type, side, (int)Evaluate(UnitLevel, unit.unitLevel), new(), skillQuality);
    }

    static Type? ClassOf(NFAssetType table) => table switch
    {
        NFAssetType.Arrows => typeof(NFArrow),
        NFAssetType.Buffs => typeof(NFBuff),
        NFAssetType.Rangeitems => typeof(NFRangeItem),
        NFAssetType.Servants => typeof(NFServant),
        _ => null,
    };
}
