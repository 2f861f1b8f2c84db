using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates a projectile, area, servant or castle part at a position in the world.</summary>
public sealed class NFA_CreatUnitAtPos : NFCreateAction
{
    /// <summary>Defaults to the creator's attack point.</summary>
    [NFReads<Vector3>] public string? createPos;

    /// <summary>Its facing; defaults to the direction of the opposing side.</summary>
    [NFReads<Vector3>] public string? createVec;

    [NFFormula] public string? scale, createIndex;

    /// <summary>Names a collecter with the unit's level. A plain number has no effect.</summary>
    [NFParam] public string? createLevel;

    [NFParam] public UnitTeam unitTeam;

    protected override void DeclareKeys()
    {
        base.DeclareKeys();
        SetBBKeys<Vector3>(createPos);
        SetBBKeys<Vector3>(createVec);
        SetBBKeys<float>(scale);
    }

    protected override void Make()
    {
        if (unitType is NFUnitType.Buffs or NFUnitType.Roles) return;
        var team = TeamOf(unitTeam);
        var (newId, client) = (Read<int>(unitID), Read<byte>(clientID));
        var param = CreateUnitParam.TreeCreate(newId, unit, tree, id);
        if (!createIndex.IsNullOrEmpty()) param.createIndex = (int)Evaluate(createIndex);
        if (NamesCollecter(createLevel)) param.createLevel = (int)Evaluate(createLevel);

        var template = TextOrCollecter(unitTemplateID);
        var row = UnitMaker.RowOf(unitType, template);
        var place = new UnitMaker.Placement(
            Position: Read(createPos, unit.GetInfo()!.attPos),
            Facing: Read(createVec, team?.type == TeamType.Right ? -Vector3.UnitX : Vector3.UnitX),
            Scale: Evaluate(scale, 1));
        if (UnitMaker.Take(unitType, template, param.skinSuffix, place) is not { } made) return;

        var aim = unit.Transform.Position;
        if (made is NFArrow && team?.GetNearOtherTarget(aim) is { } opponent) aim = opponent.Transform.Position;
        UnitMaker.Start(made, row, client, newId, team, unit.GetInfo(), param, aim);
        UnitMaker.Report(tree, made, createUnit);
    }
}
