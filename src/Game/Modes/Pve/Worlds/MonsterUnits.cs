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

    /// <summary>The unit rows of monsters and projectiles, by the id of their own row and by their template.</summary>
    readonly Dictionary<int, Hashtable> monsterRows = [];
    readonly Dictionary<string, Hashtable> shotRows = [];

    /// <summary>Monsters belong to a client other than the player's.</summary>
    static byte ClientId => (byte)(NFFight.current!.clientId == 0 ? 1 : 0);

    /// <summary>The entity needs its base information and its health.</summary>
    public NFUnit Start(TSEntity entity)
    {
        var info = entity.GetTsComponent<BaseInfoComponent>(findAdd: true)!;
        var firm = entity.GetTsComponent<HpComponent>(findAdd: true)!.firm;
        var param = CreateUnitParam.Create(info.quality, info.level, -1, 1, info.skin);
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
        monster.Init(row);
        monster.MyStart(ClientId, entity.id, NFFight.current!.teamR, null, param);
        monster.AddTag("PveEnemy");
        return monster;
    }

    NFArrow StartShot(TSEntity entity, BaseInfoComponent info, int firm, CreateUnitParam param)
    {
        var shot = entity.Get<NFArrow>()!;
        if (!shotRows.TryGetValue(info.templateId, out var row)) shotRows[info.templateId] = row = RowOf(UnitType.弹幕投掷物, info.templateId, firm, "PveSummon");
        shot.Init(row);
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
        ["flytype"] = NFArrow.Straight,
        ["hardness"] = hardness,
        ["tags"] = tags,
        ["ignoremy"] = NFCollider.IgnoreAll,
        ["ignoreother"] = AcceptsAll,
        ["id"] = templateId,
    };
}
