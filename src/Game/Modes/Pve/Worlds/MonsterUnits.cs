using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Starts the unit of the fight that stands for a monster or a projectile, so that the player's side can find and hit it. Its health never runs out:
/// that of the entity counts.
/// </summary>
public sealed class MonsterUnits
{
    const int Endless = 99999999;
    const string AcceptsAll = "0,0,0,0,0";

    /// <summary>Wind moves what weighs up to 50.</summary>
    const int LightMass = 40, ShotMass = 20;

    /// <summary>Brakes what has been pushed.</summary>
    const float Grip = 5;

    /// <summary>The unit rows of monsters and projectiles, by the id of their own row and by their template.</summary>
    readonly Dictionary<int, Hashtable> monsterRows = [];
    readonly Dictionary<string, Hashtable> shotRows = [];

    /// <summary>Monsters belong to a client other than the player's.</summary>
    static byte ClientId => (byte)(NFFight.current!.clientId == 0 ? 1 : 0);

    /// <summary>The entity needs its base information and its health.</summary>
    /// <param name="param">By default that of its quality, level and skin.</param>
    public NFUnit Start(TSEntity entity, CreateUnitParam? param = null)
    {
        var info = entity.GetTsComponent<BaseInfoComponent>(findAdd: true)!;
        var firm = entity.GetTsComponent<HpComponent>(findAdd: true)!.firm;
        param ??= CreateUnitParam.Create(info.quality, info.level, -1, 1, info.skin);
        return info.classType == SelfType.Summon ? StartShot(entity, info, firm, param) : StartMonster(entity, info, firm, param);
    }

    NFServant StartMonster(TSEntity entity, BaseInfoComponent info, int firm, CreateUnitParam param)
    {
        var monster = entity.Get<NFServant>()!;
        if (!monsterRows.TryGetValue(info.createId, out var row))
        {
            var isHard = GamePara.pveMonster[info.createId].GetVal("is_chuantou", "") == "1";
            monsterRows[info.createId] = row = RowOf(UnitType.移动进攻单位, info.templateId, firm, isHard ? "PveMonster" : "");
            row["autolock"] = 1;
            row["accept"] = 1;
        }
        // Wind, hooks and nets move what has a motion of its own: neither bosses nor guards.
        if (firm == 0 && GamePara.pveMonster[info.createId].GetVal("boss", 0) == 0) entity.Object.GetOrAdd<NFTransform>();
        monster.Init(row);
        // A monster has no trees that could stop. It heeds being dizzy.
        monster.OnStopLogicChanged += static (unit, stopped) => NFFight.Override(unit, stopped, NFUnit.StatusType.VERTIGO);
        monster.MyStart(ClientId, entity.id, NFFight.current!.teamR, null, param);
        monster.trans?.SetControlForceX(Grip);
        monster.trans?.SetControlForceY(Grip);
        monster.AddTag("PveEnemy");
        return monster;
    }

    NFArrow StartShot(TSEntity entity, BaseInfoComponent info, int firm, CreateUnitParam param)
    {
        var shot = entity.Get<NFArrow>()!;
        if (!shotRows.TryGetValue(info.templateId, out var row)) shotRows[info.templateId] = row = RowOf(UnitType.弹幕投掷物, info.templateId, firm, "PveSummon");
        shot.Init(row);
        shot.info["attack"] = entity.GetTsComponent<ColliderAttackComponent>(findAdd: true)?.attack ?? 0;
        shot.info["speed"] = entity.GetTsComponent<FlyTrackComponent>(findAdd: true)?.speed ?? 0;
        var ahead = shot.Transform.Position - Vector3.UnitX;
        var shooter = info.createEntity?.Get<NFUnit>()?.GetInfo();
        shot.MyStart(ClientId, entity.id, NFFight.current!.teamR, shooter, ahead.X, ahead.Y, ahead.Z, param);
        shot.trans?.SetUseGravity(false);
        return shot;
    }

    static Hashtable RowOf(UnitType type, string templateId, int hardness, string tags) => new()
    {
        ["unittype"] = (int)type,
        ["dependcastle"] = 0,
        ["autolock"] = 0,
        ["hp"] = Endless,
        ["isMonster"] = true,
        ["mass"] = type == UnitType.弹幕投掷物 ? ShotMass : LightMass,
        ["gravity"] = 0f,
        ["speedrate"] = 1f,
        ["flytype"] = NFArrow.Straight,
        ["hardness"] = hardness,
        ["tags"] = tags,
        ["ignoremy"] = NFCollider.IgnoreAll,
        ["ignoreother"] = AcceptsAll,
        ["id"] = templateId,
    };
}
