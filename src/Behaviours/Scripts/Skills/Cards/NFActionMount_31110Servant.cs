/*
 * Tree notices start and stop two independent routines: one keeps a marker on the locked target,
 * the other raises "Boom" and shows a bullet at every interval. Bullets are only pictures, since
 * the notice goes out as the bullet leaves and the bullet lands one interval later, then returns
 * to its pool. Muzzle flashes take another path, from the gun's animation keys through OnAttack.
 * Wake prepares the muzzles and the pool that the attack needs.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The owl. It keeps one target, marks it and shows the bullets. For each it raises "Boom", at which its trees deal the damage.</summary>
[Needs("飞行中断")]
public sealed class NFActionMount_31110Servant : TargetKeeper
{
    const float BulletDepth = 4, FlashSize = .8f, ImpactSize = 1.1f;

    /// <summary>The muzzles that bullets leave, by their index.</summary>
    static readonly int[] firing = [7, 12, 13];

    public Template lockEFTemplate = null!, bulletTemp = null!;

    NFActionMount_31110GunFollow gun = null!;
    Transform[] muzzles = [];
    StateAnimator anim = null!;
    GeneralPool<Transform> bulletPool = null!;
    QelRoutine? lockTask, atkTask;
    SceneObject? lockEFObj;

    protected override void Wake()
    {
        gun = Object.FindBelow<NFActionMount_31110GunFollow>(inactiveToo: true)!;
        gun.OnAttack += ShowFlashes;
        // Other muzzles may flash but send no bullets. AttackTask picks from this array, so at
        // least one muzzle must carry a listed index.
        muzzles = [.. gun.indexToTransex.Where(static muzzle => firing.Contains(muzzle.index)).Select(static muzzle => muzzle.trans)];
        anim = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        // Under the fight, so that bullets in the air arrive when the owl is gone.
        bulletPool = new(() => bulletTemp.Create(NFFight.current?.Object).Transform, static bullet => Show(bullet, true), static bullet => Show(bullet, false));
    }

    protected override void Begin()
    {
        anim.Set("Die", false);
        anim.Fire("Init");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        switch (name)
        {
            case "InitCheckData": InitCheckData(tree); break;
            // True only while a target is found that is not destroyed; no target gives false.
            case "CheckTarget": unit.SetP("飞行中断", CheckTarget(tree) is { destroyed: false }); break;
            case "LockUnit": StartLockTask(Need<NFUnitInfo>(tree, "当前目标")); break;
            case "StopLockUnit": StopLockTask(); break;
            case "Attack": StartAttack(Need<NFUnitInfo>(tree, "当前目标"), Need<float>(tree, "每次攻击间隔")); break;
            case "StopAttack": StopAttack(); break;
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        anim.Set("Die", true);
        StopAttack();
    }

    protected override void End() => StopLockTask();

    static Transform Show(Transform bullet, bool on)
    {
        bullet.Object.Active = on;
        return bullet;
    }

    void InitCheckData(NFActionTree tree)
    {
        // Both lines start at the heart and reach one radius ahead: from x = 2 with a radius of 5,
        // a unit facing right gets x = 7. Without a team it counts as facing right.
        var (heart, forward) = (unit.heart!.Position, unit.team?.Forward ?? Vector3.UnitX);
        tree.SetP("检测起始位置", heart);
        tree.SetP("攻击起始位置", heart);
        tree.SetP("检测目标位置", heart + forward * Need<float>(tree, "检测半径"));
        tree.SetP("攻击目标位置", heart + forward * Need<float>(tree, "攻击半径"));
    }

    void StartLockTask(NFUnitInfo? target)
    {
        StopLockTask();
        // A missing target thus only clears the old lock.
        if (target is null) return;
        // The step below uses the local marker, because the field changes with the next lock.
        var marker = lockEFObj = lockEFTemplate.Create(NFFight.current?.Object);
        lockTask = EachStep(() => marker.Transform.Position = target.heartPosition);
    }

    void StopLockTask()
    {
        // The routine stops before its marker is destroyed, so that no later step moves a
        // destroyed object.
        lockTask?.Stop();
        lockEFObj.Live()?.Destroy();
    }

    void StartAttack(NFUnitInfo? target, float interval)
    {
        StopAttack();
        anim.Set("Attack", true);
        // Without a target the attack animation still plays, but no "Boom" is raised and no bullet
        // flies.
        if (target is not null) atkTask = Run(AttackTask(target, interval));
    }

    void StopAttack()
    {
        anim.Set("Attack", false);
        // Ends further shots only; bullets already in flight finish their tween.
        atkTask?.Stop();
    }

    IEnumerator AttackTask(NFUnitInfo target, float interval)
    {
        var depth = ViewDepth.Towards(BulletDepth);
        while (true)
        {
            // Read anew for each shot, so the next one follows a moving target while a bullet in
            // flight keeps its end point.
            var impact = target.heartPosition;
            unit.NoticeToTreeEvent("Boom", impact);
            // Visuals must not draw from the fight's random generator.
            Shoot(muzzles[Random.Shared.Next(muzzles.Length)].Position.SetZ(depth), impact.SetZ(depth), interval);
            yield return QelWaitTime.Wait(interval);
        }
    }

    void Shoot(Vector3 start, Vector3 end, float seconds)
    {
        // Looked up at launch, because the bullet may land after the owl is gone.
        var effect = EffectNamed("hit");
        var bullet = bulletPool.Get();
        bullet.Position = start;
        // Bullets are drawn flying to the left.
        bullet.Rotation = Heading.Along((start - end).XY());
        bullet.Tween(Prop.Position, end, seconds).With(Ease.Linear).WhenDone(() =>
        {
            // The bullet goes back for reuse first; the impact needs only the end point and the
            // effect kept from the launch.
            bulletPool.Set(bullet);
            Links.Play(effect, end)?.Transform.LocalScale = new(ImpactSize);
        });
    }

    void ShowFlashes(int index)
    {
        foreach (var muzzle in gun.indexToTransex)
        {
            // The handler is attached in Wake and not for each life, so it tests the life itself.
            // All muzzles sharing the key's index flash, and one whose effect does not play is
            // skipped.
            if (!Life.Alive || muzzle.index != index || Links.Play(EffectNamed("shot"), muzzle.trans.Position)?.Transform is not { } flash) continue;
            flash.Rotation = muzzle.trans.Rotation;
            flash.LocalScale = new(FlashSize);
        }
    }
}
