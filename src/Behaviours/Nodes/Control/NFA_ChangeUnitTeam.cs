using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves a unit to another side. Projectiles, areas and servants are restarted there under their old id.</summary>
public sealed class NFA_ChangeUnitTeam : NFInstantAction
{
    const string Summon = "PveSummon";

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? changeUnitName;

    [NFReads<TeamType>] public string? teamTypeName;

    /// <summary>Where a restarted projectile aims, or where a restarted servant is put.</summary>
    [NFReads<Vector3>] public string? targetPos;

    /// <summary>No restart, except for summons of the exploration mode.</summary>
    [NFParam] public bool onlyChangeTeam;

    protected override void Run(object? arg)
    {
        var record = changeUnitName.IsNullOrEmpty() ? unit.GetInfo() : Read<NFUnitInfo>(changeUnitName);
        if (teamTypeName.IsNullOrEmpty() || record is null) return;
        var side = Read<TeamType>(teamTypeName);
        if (record.unit.Live() is { } target && target.team?.type != side && NFFight.current?.GetTeam(side) is { } team)
        {
            if (onlyChangeTeam && !target.tags!.HasTag(Summon)) target.team = team;
            else
            {
                var end = target.tempDesEvent;
                if (target is NFArrow or NFRangeItem or NFServant) Restart(target, record, team);
                target.OnRestartEvent?.Invoke(target);
                // Who has ended it says so only once.
                if (end is not null) target.CheckMyDestroy(end);
            }
        }

        record.OnChangeTeamType?.Invoke(record);
    }

    void Restart(NFUnit target, NFUnitInfo record, NFTeam team)
    {
        // Read everything first: when the target is the node's own unit, the restart resets this tree.
        Vector3? place = targetPos.IsNullOrEmpty() ? null : Read<Vector3>(targetPos);
        var creator = unit.creater;
        var index = record.createUnitParam?.createIndex is >= 0 and var inherited ? inherited : target.id;
        var param = CreateUnitParam.Create(target.quality, target.unitLevel, index, record.localScale.X, "");
        target.TrueStop(isSelf: false);

        if (target is NFArrow)
        {
            var aim = place ?? team.NearestOpponentHeart(record.position);
            target.Transform.Right = (aim - target.Transform.Position).Unit();
            if (target.tags!.HasTag(Summon))
            {
                aim = Vector3.UnitX;
                if (target.Get<TSEntity>()?.GetTsComponent<FlyTrackComponent>() is { } flight)
                {
                    flight.Reverse();
                    target.Transform.Right = flight.direction.WithZ();
                }
            }
            var row = GamePara.GetNFConfig(NFAssetType.Arrows, target.templateId ?? "", canNull: true) ?? target.baseInfo;
            UnitMaker.Start(target, row, target.clientId, target.id, team, creator, param, aim);
            target.CreateOrSetP<NFCL_CustomBool, bool>("ResetUnit", true);
            return;
        }

        UnitMaker.Start(target, target.baseInfo, target.clientId, target.id, team, creator, param);
        target.Transform.Right = team.type == TeamType.Left ? Vector3.UnitX : -Vector3.UnitX;
        if (target is NFServant && place is { } position) target.PlaceAt(position);
    }
}
