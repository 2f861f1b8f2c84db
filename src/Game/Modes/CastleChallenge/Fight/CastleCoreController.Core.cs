using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The castle core, and the hero on its balcony, who shoots by himself.</summary>
public sealed partial class CastleCoreController
{
    const int CoreId = -210;

    /// <summary>Seconds between the hero's shots, and the x from which on he shoots.</summary>
    const float AtkInterval = 2.6f, ReachX = 5.6f;

    /// <summary>Where the core stands. The hero's place is on its balcony.</summary>
    static readonly Vector3 corePlace = new(-16.1f, .8f, -5), heroPlace = new(-16.5f, 1.78f, 0);

    QelRoutine? roleAtkTask;

    /// <summary>The castle core.</summary>
    [RunTime] public NFServant? BackServant { get; private set; }

    /// <summary>Its record, which outlives it.</summary>
    [RunTime] public NFUnitInfo? BackServantInfo { get; private set; }

    /// <summary>Heroes can't be hurt or moved here. Those of the right side don't show at all.</summary>
    void SetOrHiddenRole(NFFight fight)
    {
        foreach (var role in fight.allRoles)
        {
            role.lockHP = true;
            role.nfCollider.MyStop();
            role.trans?.MyStop();
            role.showHP = false;
            if (role.team == fight.teamL)
            {
                role.Transform.Position = heroPlace;
                roleAtkTask = this.StartQelTask(SelfRoleAttackTask(role, AtkInterval, ReachX));
            }
            else
            {
                role.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
                role.Transform.LocalScale = default;
            }
        }
    }

    void CreateCoreBackServant(NFFight fight)
    {
        const string Core = "YP_CastleCore";
        if (NFServantManager.current!.GetUnit2(Core, pos: corePlace) is not { } core) return;
        core.Init(GamePara.GetNFConfig(NFAssetType.Servants, Core)!);
        core.MyStart(fight.mainClientId, CoreId, fight.teamL, null, CreateUnitParam.Create(1, NFMap.current!.leftLevel, -1, 1, ""));
        // It stays to be seen in ruins.
        core.lockHPValue = 1;
        BackServant = core;
        BackServantInfo = core.GetInfo();
        // Monsters would stroll past it otherwise.
        foreach (var road in castleCoreRoadDic.Values) road.AddData(core);
        this.StartQelTask(CheckBackServantHP(core));
    }

    /// <summary>Shows the core in ruins once it has fallen.</summary>
    static IEnumerator CheckBackServantHP(NFServant backServant)
    {
        while (backServant.hp > 1) yield return null;
        backServant.hp = .000001f;
        backServant.Object.FindBelow<NFActionMountServantDamageShow>()?.UpdateShow();
    }

    /// <summary>Shoots at the monster that has come nearest, on whatever road.</summary>
    IEnumerator SelfRoleAttackTask(NFRole nFRole, float atkInterval, float minX)
    {
        while (true)
        {
            yield return null;
            if (nFRole.attackInfo is not { } attack || NearestMonster(nFRole, minX) is not { } target) continue;
            nFRole.Attack(attack, target.position.XY());
            yield return QelWaitTime.Wait(atkInterval);
        }
    }

    NFUnitInfo? NearestMonster(NFRole hero, float minX)
    {
        NFUnitInfo? nearest = null;
        foreach (var road in castleCoreRoadDic.Values)
        {
            foreach (var item in road.roadList)
            {
                var record = item.nFUnitInfo;
                if (record.teamType == hero.team?.type || record.teamType == TeamType.Middle || record.position.X >= minX || !item.IsTarget) continue;
                if (nearest is null || record.position.X < nearest.position.X) nearest = record;
                break;
            }
        }
        return nearest;
    }
}
