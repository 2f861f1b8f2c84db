using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A unit of the fight stands for each monster and projectile, so that the player's side can find and hit it. What monsters hit is hurt as by any
/// other unit.
/// </summary>
public sealed partial class PveWorld
{
    /// <summary>The health of those units, which never runs out: the monster's own counts.</summary>
    const int Endless = 99999999;

    const string AcceptsAll = "0,0,0,0,0";

    /// <summary>The unit rows of monsters and projectiles, by the id of their own row.</summary>
    readonly Dictionary<int, Hashtable> monsterRows = [];
    readonly Dictionary<string, Hashtable> shotRows = [];

    /// <summary>Monsters belong to a client other than the player's.</summary>
    static byte ClientId => (byte)(NFFight.current!.clientId == 0 ? 1 : 0);

    void _CreateEvent(TSEntity entity)
    {
        var info = entity.GetTsComponent<BaseInfoComponent>(findAdd: true)!;
        var firm = entity.GetTsComponent<HpComponent>(findAdd: true)!.firm;
        var param = CreateUnitParam.Create(info.quality, info.level, -1, 1, info.skin);
        var team = NFFight.current!.teamR;
        NFUnit unit;
        if (info.classType == SelfType.Summon)
        {
            var shot = entity.Get<NFArrow>()!;
            if (!shotRows.TryGetValue(info.templateId, out var row)) shotRows[info.templateId] = row = RowOf(UnitType.弹幕投掷物, info.templateId, firm, "PveSummon");
            shot.Init(row);
            var ahead = shot.Transform.Position - Vector3.UnitX;
            shot.MyStart(ClientId, entity.id, team, info.createEntity?.Get<NFUnit>()?.GetInfo(), ahead.X, ahead.Y, ahead.Z, param);
            shot.trans?.SetUseGravity(false);
            unit = shot;
        }
        else
        {
            var monster = entity.Get<NFServant>()!;
            if (!monsterRows.TryGetValue(info.createId, out var row))
            {
                var isHard = GamePara.pveMonster[info.createId].GetVal("is_chuantou", "") == "1";
                monsterRows[info.createId] = row = RowOf(UnitType.移动进攻单位, info.templateId, firm, isHard ? "PveMonster" : "");
                row["autolock"] = 1;
                row["accept"] = 1;
            }
            monster.Init(row);
            monster.MyStart(ClientId, entity.id, team, null, param);
            monster.AddTag("PveEnemy");
            unit = monster;
        }
        createEvent?.Invoke(new() { createUnit = unit.GetInfo() });
    }

    static Hashtable RowOf(UnitType type, string templateId, int hardness, string tags) => new()
    {
        ["unittype"] = (int)type,
        ["dependcastle"] = 0,
        ["autolock"] = 0,
        ["hp"] = Endless,
        ["isMonster"] = true,
        ["flytype"] = NFArrow.Straight,
        ["hardness"] = hardness,
        ["tags"] = tags,
        ["ignoremy"] = NFCollider.IgnoreAll,
        ["ignoreother"] = AcceptsAll,
        ["id"] = templateId,
    };

    void _CreateHarm(NFHarmableUnit target, TSComponent attacker, float attack, int buffId)
    {
        if (target.GetInfo() is not { destroyed: false, hidden: false } record || attacker.entity?.Get<NFUnit>() is not { } unit) return;
        var info = attacker.GetEntityComponent<BaseInfoComponent>();
        if (buffId > 0 && attack < target.hp && record.tags?.HasTag(NFMap.BaseTag) != true)
            foreach (var buffs in GetTargetTypeComponents<VyrBuffComponent>()) buffs.AddBuff(target, buffId, info?.level ?? 1, info?.quality ?? 1);

        var part = target is NFServant { isCastle: true, team.type: TeamType.Left } ? target.info.GetVal("dependcastle", 0) : 0;
        target.Harm(NFHarmEvent.Create(unit.quality, unit.lv, null, attack, unit, target, ignoreHarmSync: true));
        if (info is { createId: not 0 })
            foreach (var statistics in GetTargetTypeComponents<WorldStatisticalComponent>()) statistics.RecordMonsterDamage(info.createId, attack);
        if (part != 0 && target.hp <= 0) _endTaskComponent.AddDestroyCastleNumber(part);
    }
}
