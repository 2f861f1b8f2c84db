/*
 * Takes each entity with health through its death in steps. Health at zero or below, whoever
 * lowered it, or a timer that has run out makes the update mark the entity as dead. Later updates
 * only wait until nothing that it has begun is left, and then remove it. So other systems need
 * only set hp, and removal comes an update after the marking at the earliest.
 */
namespace Keepfall.Game;

/// <summary>
/// Lets monsters and projectiles die. One leaves the world when its death animation, the attacks that its death has begun and the monsters that it
/// calls then are over.
/// </summary>
public sealed class DeadSystem : TSSystem<HpComponent>
{
    public event QelEvent<TSEntity>? monsterDeadCallBack;

    protected override void Update(HpComponent health)
    {
        if (health.hp > 0)
        {
            // A summon has no time limit, and its timer isn't counted. Once another's timer
            // reaches zero, its health is emptied, and this same update marks it as dead.
            if (health.type == SelfType.Summon || (health.mandatoryDeadTime -= TSWorld.baseUpdateTime) > 0) return;
            health.hp = 0;
        }
        if (!health.isDead) _SetDeadStatus(health);
        else if (_JudgeResolveEntity(health)) _RemoveEntity(health);
    }

    static void _SetDeadStatus(HpComponent health)
    {
        health.isDead = true;
        var animation = health.GetEntityComponent<AnimationComponent>();
        if (animation is { deadName.Length: > 0 })
        {
            // Clearing what was queued keeps an older animation from holding up the death.
            animation.animTime = 0;
            animation.animDatas.Clear();
            animation.SetData(new(AnimType.Dead, animation.deadName));
            // With a death animation the unit dies now while the entity stays; without one it dies
            // only on removal. DestroyUnit acts once, so the later call does nothing here.
            health.DestroyUnit();
        }
        else health.entity!.Object.Active = false;
        health.GetEntityComponent<JudgeAttackComponent>()?.Stop();
        health.GetEntityComponent<FlyTrackComponent>()?.Stop(SetFlyTrackType.Dead);
        health.GetEntityComponent<SelectEnemyComponent>()?.statusType = SelectEnemyStatusType.Dead;
    }

    /// <summary>
    /// A component that the entity lacks holds nothing up, since null passes each test.
    /// </summary>
    static bool _JudgeResolveEntity(HpComponent health) =>
        health.GetEntityComponent<JudgeAttackComponent>()?.IsAttacking != true
        && health.GetEntityComponent<CreateMonsterComponent>()?.OwesDeathSummons != true
        && health.GetEntityComponent<BoomAttackComponent>() is null or { isCreateHarm: true }
        && health.GetEntityComponent<AnimationComponent>()?.IsBusy != true;

    void _RemoveEntity(HpComponent health)
    {
        var entity = health.entity!;
        health.GetEntityComponent<AnimationComponent>()?.deadAnimComponent?.IsOver();
        health.GetEntityComponent<CreateEffectComponent>()?.ClearEffect(world);
        if (health.GetEntityComponent<BaseInfoComponent>() is { classType: SelfType.Monster })
        {
            world.Find<EndTaskComponent>()?.destroyMonsterNumber += 1;
            // Bars are entities of their own, so the monster's must be removed with it; findBase
            // also finds the boss bars, which are of a derived class.
            foreach (var bar in world.GetTargetTypeComponents<HpSliderComponent>(findBase: true))
                if (bar.targetHpComponent == health) world.RemoveEntity(bar.entity!);
        }
        // Listeners are called before the removal, while the entity is still in the world.
        monsterDeadCallBack?.Invoke(entity);
        health.DestroyUnit();
        world.RemoveEntity(entity);
    }
}
