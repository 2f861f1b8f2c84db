/*
 * Waits a full interval before each attempt, the first included, then sends "Attack" with the
 * point that Aim finds. If Aim finds none, the attempt is dropped and the next interval begins.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Tells its trees at intervals to "Attack" where the player aims; the computer's servant takes the nearest target.</summary>
[Needs("攻击间隔")]
public sealed class NFActionMount_01170Servant : UnitScript<NFServant>
{
    const int TargetsLikeSkill = 20000;

    protected override void Begin() => Run(MainTask(Need<float>("攻击间隔")));

    IEnumerator MainTask(float atkInterval)
    {
        while (true)
        {
            yield return QelWaitTime.Wait(atkInterval);
            if (Decides && Aim() is { } point) unit.NoticeToTreeEvent("Attack", point);
        }
    }

    /// <summary>
    /// The player's aim counts only when his hero is on this unit's team: first the auto-attack
    /// screen point, turned into a fight point, then the locked unit's heart. With neither, the
    /// team's nearest target is taken, or null.
    /// </summary>
    Vector3? Aim()
    {
        if (NFController.current is { } control && control.role?.team == unit.team)
        {
            if (control.startAutoAttack || control.waitStopTipSecond > 0) return NFController.ScreenPointToFightPoint(control.autoTargetPos);
            if (control.autoLockUnit.Live()?.GetInfo() is { destroyed: false } locked) return locked.heartPosition;
        }
        return unit.team?.GetNearTargetPosBySkillID(unit.heart!.Position, TargetsLikeSkill)?.Position;
    }
}
