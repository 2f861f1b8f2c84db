/*
 * Creates the servants that stand at the castles' markers and the range items that certain fight
 * types add, and registers what the controller may lock on to. Servants and items take the same
 * path: fetch from a manager, check with TryInit, then MyStart under mainClientId. The ids are
 * constants or count down in marker order, so clients agree on them without exchanging messages.
 * mainClientId and the map must therefore be set first.
 */
using System.Numerics;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The units that the fight itself creates besides the heroes. Every client makes them, under fixed ids of the main client.</summary>
public sealed partial class NFFight
{
    const int EnergyBoxId = -101, RubiesId = -102, RandomBombsId = -103, BossSpawnerId = -104, DeadBallId = -200;

    /// <summary>The next id for a marker's servant; counts down.</summary>
    int addPieceID = -1000;

    /// <summary>Builds both sides' stage colliders and turns the castles' markers into servants.</summary>
    public void AddPieceServant(FightDataStruct data)
    {
        // Done before the early return, because big maps and fights with hidden servants need the
        // colliders too.
        teamL.InitMapCollider(init: true);
        teamR.InitMapCollider(init: true);
        if (data.hiddenNJ || IsBigMap) return;
        // In the cooperation fight only markers of the left side count; null and false are both
        // left out. The id is used up even if the servant then fails: the first accepted marker
        // gets -1000, the next -1001.
        foreach (var marker in map!.addPieceServants)
            if (marker.startCreate && (fightType != FIGHT_TYPE_DoubleCooperation_PVE || marker.leftRight == true)) StartPieceServant(marker, addPieceID--);
    }

    void StartPieceServant(AddPieceServant marker, int id)
    {
        var name = marker.servantName;
        if (name.IsNullOrEmpty())
        {
            Log.Error($"外挂组件:{marker.Name} 指向的组件ID为空,请检查是否存在异常");
            return;
        }
        var suffix = $"_{marker.skin}";
        // With isParent the servant hangs under the marker. Otherwise it is placed at the marker's
        // pose, and the marker is hung under it further down, without moving in the world.
        var servant = marker.isParent
            ? NFServantManager.current?.GetUnit2(name, suffix, marker.Transform, localPos: Vector3.Zero, localEulerAngles: Vector3.Zero)
            : NFServantManager.current?.GetUnit2(name, suffix, pos: marker.Transform.Position, rotation: marker.Transform.Rotation);
        if (!TryInit(servant, NFAssetType.Servants, name)) return;
        if (!marker.isParent) marker.Object.SetParent(servant.Object, keepWorld: true);
        stageServants.Add(servant);
        // leftRight has three states, and a marker with null belongs to the middle team at level 1
        // because it has no castle level.
        var (team, level) = marker.leftRight switch { true => (teamL, map!.leftLevel), false => (teamR, map!.rightLevel), null => (teamM, 1) };
        servant.MyStart(mainClientId, id, team, null, CreateUnitParam.Create(1, level, -1, 1, ""));
        servant.Object.Name = name + suffix;
    }

    void _CreateSpecialUnit()
    {
        // The level follows the highest weiwang among the users: a GetDuanWei result of 4 gives
        // level 12.
        if (HasEnergyBox(fightType)) StartRangeItem("Range_00051", EnergyBoxId, level: 3 * GetDuanWei(Setup.users.Values.Max(static user => user.weiwang)));
        if (CREATE_RUBIES) StartRangeItem("Range_00150", RubiesId);
        // The ball starts at the origin with its x scale set to 2, while y and z keep their
        // values.
        if (CREATE_DEADBALL && StartRangeItem("Range_03000", DeadBallId, at: Vector3.Zero) is { } ball)
            ball.Transform.LocalScale = ball.Transform.LocalScale.SetX(2);
        if (IsTournament(JBSBattleType.随机炸弹)) StartRangeItem("Range_00400", RandomBombsId)?.SetP("启动间隔", ZUserData.instance!.JbsParameter);
    }

    /// <summary>
    /// Returns null if the item can't be fetched or initialised, so callers must allow for that.
    /// The item belongs to the middle team.
    /// </summary>
    NFRangeItem? StartRangeItem(string templateId, int id, int level = 1, Vector3? at = null)
    {
        var item = NFRangeItemManager.current?.GetUnit2(templateId, pos: at);
        if (!TryInit(item, NFAssetType.Rangeitems, templateId)) return null;
        item.MyStart(mainClientId, id, teamM, null, CreateUnitParam.Create(1, level, -1, 1, ""));
        return item;
    }

    /// <summary>
    /// Castle parts are offered only if they are marked autoLock, heroes in any case. Units created
    /// after this call are not included.
    /// </summary>
    void _SetAutoLock()
    {
        NFUnit[] castles = [.. teamL.stages, .. teamR.stages, .. teamL.servants, .. teamR.servants];
        foreach (var unit in castles.Where(static unit => unit.autoLock).Concat(allRoles)) NFController.current?.SetAutoLockUnit(unit);
    }
}
