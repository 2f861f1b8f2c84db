using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The slime king's beams. They lock on to several castle parts, charge, and fire at all of them at once.
/// Units around a part that is hit freeze for a while, even if he is destroyed meanwhile.
/// </summary>
[Needs("激光锁定数量", "激光攻击力", "激光持续时间", "激光伤害间隔", "激光发射速度", "激光检测分段", "激光宽度", "激光冰冻范围", "激光冰冻时间")]
public sealed class CastleCoreLaserAttack : UnitScript<NFServant>
{
    const int AttackTrack = 5;

    /// <summary>Of the animation in which he charges.</summary>
    const float ChargeSpeed = .5f;

    /// <summary>Seconds from the last beam until he stands still.</summary>
    const float CalmTime = 1;

    /// <summary>Upper limit of the units that a hit freezes.</summary>
    const int MostFrozen = 20;

    readonly List<Beam> beams = [];

    Frost frost = null!;

    public Skeleton rig = null!;

    /// <summary>Where the beams start.</summary>
    public Transform eye = null!;

    protected override void Begin() => frost = new(EffectNamed("LaserStopLogic"), EffectNamed("StopLogicStop"));

    protected override void End()
    {
        foreach (var beam in beams) Stop(beam);
    }

    /// <summary>The king's own script decides when.</summary>
    public IEnumerator Attack()
    {
        while (beams.Count < Need<int>("激光锁定数量")) beams.Add(CreateBeam());
        LockTargets();
        var charge = rig.Play(AttackTrack, "Skill2_1")!;
        charge.Speed = ChargeSpeed;
        rig.Queue(AttackTrack, "Skill2_2", loop: true);
        var ready = ShowEffect(EffectNamed("LaserReady"), eye.Position, eye);
        for (var left = charge.Last / ChargeSpeed; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            FollowTargets();
            yield return null;
        }
        ready.Value?.MyStop();
        foreach (var beam in beams)
            if (beam.Target is not null) Fire(beam);
        while (beams.Exists(static beam => beam.Laser.Active))
        {
            yield return null;
            FollowTargets();
        }
        foreach (var beam in beams) Stop(beam);
        rig.Overlay(AttackTrack, "Skill2_3");
        yield return QelWaitTime.Wait(CalmTime);
    }

    Beam CreateBeam()
    {
        var laser = new SceneObject("laser", eye.Object).Add<NFActionMount_Laster_Middleware>();
        var beam = new Beam(laser);
        laser.OnInitCurrentShot += () =>
        {
            beam.Harms = QelFixedUpdateManager.time - beam.LastHarm > Need<float>("激光伤害间隔");
            if (beam.Harms) beam.LastHarm = QelFixedUpdateManager.time;
        };
        laser.OnCheckCollider += (hit, data) => Hit(beam, hit.Unit, hit.Point, data);
        return beam;
    }

    /// <summary>Gives each beam a part as its target. If there is none left, one beam aims at the castle's core.</summary>
    void LockTargets()
    {
        var enemy = unit.team!.other!;
        var parts = enemy.stages.Concat<NFUnit>(enemy.servants).Where(static part => !part.IgnoreHarmState
            && part.tags!.HasTag("城堡插件") && !part.tags.HasTag("底座") && !part.tags.HasTag(NFFight.UnsearchableTag)).ToList();
        if (parts.Count == 0) parts.AddRange(enemy.servants.Where(static servant => servant.tags!.HasTag("城堡核心")));
        foreach (var beam in beams)
        {
            if (parts.GetRandom() is not { } target) return;
            parts.Remove(target);
            beam.Target = target.GetInfo();
            beam.Mark = ShowEffect(EffectNamed("Lock"), target.heart!.Position);
        }
    }

    /// <summary>Beams whose targets are gone stop. Those that can't be hurt any more stay marked, but aren't fired at.</summary>
    void FollowTargets()
    {
        foreach (var beam in beams)
        {
            if (beam.Target is not { } target) continue;
            if (NFUnitInfoTools.CheckNoneOrDes(target))
            {
                Stop(beam);
                continue;
            }
            beam.Mark.Value?.Transform.Position = target.heartPosition;
            if (target.unit!.IgnoreHarmState || target.tags!.HasTag(NFFight.UnsearchableTag)) beam.Laser.StopShot();
        }
    }

    void Fire(Beam beam)
    {
        var target = beam.Target!;
        beam.LastHarm = 0;
        beam.Muzzle = ShowEffect(EffectNamed("LaserStartShot"), eye.Position);
        beam.Laser.ShotLaster(
            EffectNamed("LaserShot") ?? "", EffectNamed("LaserHit") ?? "", unit, Need<float>("激光发射速度"), Need<float>("激光持续时间"), "当前发射时长",
            () => Stop(beam), (Need<int>("激光检测分段"), Need<float>("激光宽度")), Aim, () => eye.Position);

        Vector2 Aim()
        {
            var direction = (target.heartPosition - eye.Position).XY().Unit();
            if (beam.Muzzle.Value?.Transform is { } muzzle && direction != default)
            {
                muzzle.Position = eye.Position;
                muzzle.Right = direction.WithZ();
            }
            return direction;
        }
    }

    static void Stop(Beam beam)
    {
        beam.Target = null;
        beam.Laser.StopShot();
        beam.Mark.Value.Live()?.MyStop();
        beam.Muzzle.Value.Live()?.MyStop();
    }

    /// <summary>A beam hurts everything on its way. It ends at its own target, and a prism may reflect it.</summary>
    bool Hit(Beam beam, NFUnit met, Vector2 point, NFActionMount_Laster_Middleware.RefData data)
    {
        var isTarget = met.GetInfo() == beam.Target;
        if (met is NFHarmableUnit victim)
        {
            data.hasHitEffect = true;
            if (beam.Harms) Harm(victim, Need<float>("激光攻击力"));
            if (beam.Harms && isTarget) FreezeAround(victim);
        }
        return met.tags?.HasTag("棱镜") == true ? data.Reflect(met, point) : isTarget;
    }

    /// <summary>Freezes whom the beam could hit there.</summary>
    void FreezeAround(NFUnit centre)
    {
        var own = unit.team!;
        var filter = NFActionMount_BaseLaser.FilterOf(unit, centre.team == own ? own.other!.type : own.type);
        foreach (var near in NFA_DetectingUnit.Check扇形(centre.heart!.Position.XY(), Need<float>("激光冰冻范围"), 180, Vector2.UnitX, filter).Take(MostFrozen))
            frost.Freeze(near, Need<float>("激光冰冻时间"));
    }

    sealed class Beam(NFActionMount_Laster_Middleware laser)
    {
        public NFUnitInfo? Target;
        public Held<FightEffect> Mark, Muzzle;

        /// <summary>Fight time of the last tick that dealt damage.</summary>
        public float LastHarm;

        /// <summary>Whether the current tick deals damage.</summary>
        public bool Harms;

        public NFActionMount_Laster_Middleware Laser => laser;
    }
}
