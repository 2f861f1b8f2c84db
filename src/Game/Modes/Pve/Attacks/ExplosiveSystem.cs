/*
 * Moves a monster towards its locked target and sets its hp to 0 on contact; BoomAttackSystem acts
 * once it counts as dead. The run begins when SelectEnemyComponent reports a lock, and turns its
 * state to Attack. A lost target ends the run and gives the state back to Lock.
 */
namespace Keepfall.Game;

/// <summary>Lets exploding monsters run at their target and die there, which sets them off.</summary>
public sealed class ExplosiveSystem : TSSystem<ExplosiveComponent>
{
    static readonly List<NFHarmableUnit> touched = [];

    protected override void Update(ExplosiveComponent monster)
    {
        if (monster.GetEntityComponent<HpComponent>() is not { isDead: false, hp: > 0 } health) return;
        if (monster.GetEntityComponent<SelectEnemyComponent>() is not { } eyes) return;
        if (!monster.isRun)
        {
            if (eyes is not { statusType: SelectEnemyStatusType.Lock, lockTarget: true }) return;
            eyes.statusType = SelectEnemyStatusType.Attack;
            monster.isRun = true;
        }
        if (eyes.targetUnit is not { } target || NFUnitInfoTools.CheckNoneOrDes(target.GetInfo()))
        {
            if (eyes.statusType == SelectEnemyStatusType.Attack) eyes.statusType = SelectEnemyStatusType.Lock;
            monster.isRun = false;
            return;
        }
        ColliderAttackSystem.GetColliderList(touched, monster.currentUnit, monster.collider2D);
        if (touched.Contains((NFHarmableUnit)target))
        {
            health.hp = 0;
            monster.isRun = false;
            return;
        }
        var way = (target.heart!.Position - monster.transform.Position).XY();
        SelectEnemySystem.Face(monster.transform, right: SelectEnemySystem.AngleToLeft(way) > 90);
        // The step is capped by the distance left, so the monster doesn't overshoot: 0.1 units
        // away with a step of 0.3, it moves 0.1.
        monster.transform.Position += (way.Unit() * MathF.Min(way.Length(), monster.speed * TSWorld.baseUpdateTime)).WithZ();
    }
}
