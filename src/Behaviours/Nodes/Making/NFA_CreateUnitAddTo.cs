using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates a projectile, buff, area or servant as a child of another unit.</summary>
public sealed class NFA_CreateUnitAddTo : NFCreateAction
{
    [NFParam] public UnitTeam createTeamType;
    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnit = "";

    /// <summary>Path of the parent below the target, or the name of a collecter with it; missing objects are created. Buffs go to their row's anchor.</summary>
    [NFParam] public string addPath = "";

    [NFParam] public Vector3 createLocalPos, createLocalAngle;

    /// <summary>When set, used instead of the fixed values.</summary>
    [NFReads<Vector3>] public string? createLocalPosName, createLocalAngleName;

    /// <summary>The local position is in world units, whatever the target's scale.</summary>
    [NFParam] public bool localPosCalculationScale;

    /// <summary>How far ahead a projectile aims, in world units; default 1.</summary>
    [NFFormula] public string? length;

    /// <summary>Sets the new unit's local scale to 1, which it has without this too.</summary>
    [NFParam] public bool initScale;

    /// <summary>The new unit doesn't inherit the creation index.</summary>
    [NFParam] public bool noUseCreateIndex;

    protected override void DeclareKeys()
    {
        base.DeclareKeys();
        SetBBKeys<NFUnitInfo>(targetUnit);
        SetBBKeys<Vector3>(createLocalPosName);
        SetBBKeys<Vector3>(createLocalAngleName);
        SetBBKeys<float>(length);
    }

    protected override void Make()
    {
        var record = Read<NFUnitInfo>(targetUnit);
        if (record?.unit.Live() is not { } target)
        {
            if (record is not ({ destroyed: true } or { preCreate: true }) && HasOwnValues && !tree.WasLed && unit.IsMyClient())
                Log.Error($"NFA_CreateUnitAddTo   {unit.templateId}  {tree.name}  {id} 有问题");
            return;
        }

        if (unitType is NFUnitType.Stages or NFUnitType.Roles || Create(target) is not { } made) return;
        UnitMaker.Report(tree, made, createUnit);
        if (record.destroyed) made.MyDestroy(NFDestroyEvent.OfItself(made));
    }

    NFUnit? Create(NFUnit target)
    {
        var (newId, client) = (Read<int>(unitID), Read<byte>(clientID));
        var param = CreateUnitParam.TreeCreate(newId, unit, tree, id);
        if (noUseCreateIndex) param.createIndex = -1;
        var template = TextOrCollecter(unitTemplateID);
        var row = UnitMaker.RowOf(unitType, template);
        var position = Read(createLocalPosName, createLocalPos);
        if (localPosCalculationScale) position /= target.Transform.WorldScale.SetZ(1);

        var parent = unitType == NFUnitType.Buffs
            ? target.buffPosesDic.GetValueOrDefault(row.GetVal("buffpos", "")!).Live() ?? target.buffPos
            : ObjectPath.GetOrCreatePath(target.Object, TextOrCollecter(addPath)).Transform;
        var angles = Read(createLocalAngleName, createLocalAngle);
        var place = new UnitMaker.Placement(parent, LocalPosition: position, Scale: initScale ? 1 : null, LocalAngles: angles);
        var made = UnitMaker.Take(unitType, template, param.skinSuffix, place);
        if (made is NFBuff buff)
        {
            buff.parent = target;
            buff.Init(row);
            buff.MyStart(client, newId, TeamOf(createTeamType), unit.GetInfo(), target.GetInfo()!, param);
        }
        else if (made is not null)
        {
            var aim = made.Transform.Position + made.Transform.Right * Evaluate(length, 1);
            UnitMaker.Start(made, row, client, newId, TeamOf(createTeamType), unit.GetInfo(), param, aim);
        }

        return made;
    }
}
