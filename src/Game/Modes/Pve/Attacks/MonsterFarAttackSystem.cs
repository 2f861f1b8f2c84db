/*
 * Turns the far attacks that JudgeAttackSystem has put in Started into projectile entities. Each
 * update walks that list in order, asks for an attack's animation, and once it plays lets Shoots
 * decide when a projectile is due. _CreateSummon then builds the entity from its FushuItem row and
 * the shooter's own figures, and _SetFlyTrack aims it and starts its flight. Listeners of
 * createEvent get the finished entity, with its components already added.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Makes the projectiles of the far attacks that have begun.</summary>
public sealed class MonsterFarAttackSystem : TSSystem<FarAttackComponent>
{
    /// <summary>Raised for each projectile.</summary>
    public event QelEvent<TSEntity>? createEvent;

    protected override void Update(FarAttackComponent far)
    {
        if (far.GetEntityComponent<JudgeAttackComponent>() is not { } judge || far.GetEntityComponent<WaitAttackTimeComponent>() is not null) return;
        for (var i = 0; i < judge.Started.Count; i++)
        {
            if (judge.Started[i].Action is not FarAttackComponent.FarPlayBaseInfo attack) continue;
            if (!attack.waitAnim) AnimationSystem._CreateAnimData(far, attack);
            // Those that began later wait until this one's animation has begun, and while it only runs out.
            if (!attack.isPlayAnim || attack.isCreateFar) return;
            if (!attack.Shoots()) continue;
            if (_CreateSummon(far, attack) is { } shot) createEvent?.Invoke(shot);
            // Counts even when no projectile could be made, so a bad row can't hold the attack at
            // the same shot. It must come after _CreateSummon, which reads the old count for the
            // spread.
            attack.createCount++;
            // An attack with an animation is left to run out; one without has nothing to wait for
            // and is ended here.
            if (!attack.isCreateFar || attack.animName.Length > 0) continue;
            AnimationSystem.EndAction(far, attack);
            // Steps back because an ended attack leaves Started and the next one moves into its
            // index.
            i--;
        }
    }

    TSEntity? _CreateSummon(FarAttackComponent far, FarAttackComponent.FarPlayBaseInfo attack)
    {
        if (!GamePara.fushuItem.TryGetValue(attack.summonId, out var row))
        {
            Log.Error($"生成了错误的召唤物 {attack.summonId}");
            return null;
        }
        var shooter = far.GetEntityComponent<BaseInfoComponent>()!;
        if (world.CreateEntity(row.perfabid, shooter.skin, EntityType.Summon) is not { } shot)
        {
            Log.Error($"生成错误 {row.perfabid}");
            return null;
        }
        shot.Object.Active = true;
        var info = shot.AddTsComponent<BaseInfoComponent>();
        info.SetData(shooter, row.perfabid, far.attackOriginal.Position.XY());
        var health = shot.AddTsComponent<HpComponent>();
        // Health is the product of the rate, the level factor and the row's hp, so 2, 1.5 and 10
        // give 30.
        health.hp = health.maxHp = info.hpRate * info.lvUpParam * row.hp;
        health.firm = row.jiangu;
        _SetFlyTrack(far, attack, shot);
        if (row.effectInfo.Length > 0) shot.AddTsComponent<CreateEffectComponent>().SetData(row.effectInfo);
        if (row.boom is var (damage, radius)) shot.AddTsComponent<BoomAttackComponent>().SetData(0, damage, radius, row.buffId);
        shot.AddTsComponent<ColliderAttackComponent>().SetData(row, info.Strength * row.attack);
        shot.AddTsComponent<MovementRestrictionsComponent>().restrictionsRound = MovementRestrictionsComponent.specialRestrictionRound;
        shot.AddTsComponent<BuffComponent>();
        return shot;
    }

    static void _SetFlyTrack(FarAttackComponent far, FarAttackComponent.FarPlayBaseInfo attack, TSEntity shot)
    {
        var from = far.attackOriginal.Position;
        // Straight to the left, which stays the aim when there is no target or it is destroyed or
        // hidden.
        var aim = -Vector2.UnitX;
        if (far.GetEntityComponent<SelectEnemyComponent>()?.targetUnit is { } target && target.GetInfo() is { destroyed: false, hidden: false })
            aim = (target.heart!.Position - from).XY().Unit();
        var trail = attack.trail;
        // With an angle of 10, the shots at createCount 0 to 4 turn by 0, 10, -10, 20 and -20, so
        // they fan out to both sides of the aim.
        if (trail.type == AttackTrail.FarAttackType.Scatter) aim = aim.Rotate(-trail.angle * Spread(attack.createCount), Vector3.UnitZ);

        shot.Transform.LocalAngles = new(0, 180, -VectorTool.GetAngle(aim, -Vector2.UnitX));
        shot.Transform.Position = from;
        var flight = shot.AddTsComponent<FlyTrackComponent>();
        flight.SetData(trail, aim);
        flight.Resume(SetFlyTrackType.Normal);

        // 0, -1, 1, -2, 2 and so on.
        static int Spread(int number) => number % 2 == 0 ? number / 2 : -number / 2 - 1;
    }
}
