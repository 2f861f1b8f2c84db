using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A bat of the caller: leaps up, homes in on the hero, swells beside him and dashes past. It doesn't outlive that.</summary>
[Needs("speed", "speedrate")]
public sealed class Bat45121Action : UnitScript<NFEnemy>
{
    const float LeapSeconds = 1, Pause = .5f, Start = 1, SwellSeconds = 1.7f, LongestDash = 3, DashSpeed = 3, Force = 10;

    /// <summary>Seconds after which it ends in any case, once it has begun to swell.</summary>
    const float LastSeconds = 5;

    /// <summary>How far it dashes beyond the hero.</summary>
    const float Beyond = 1;

    /// <summary>The largest angle by which it turns while it homes in, in degrees.</summary>
    public float maxAngle = 10;

    /// <summary>The distance from the hero at which it swells.</summary>
    public float checkXLength = 5;

    /// <summary>It starts behind the other units, and flies before them once it has leapt.</summary>
    const int Behind = -1, Before = 10;

    Skeleton rig = null!;
    Visual picture = null!;

    /// <summary>Raised at its end.</summary>
    public event QelEvent? OnDes;

    protected override void Wake()
    {
        rig = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        picture = rig.Get<SkeletonVisual>()!;
        rig.Object.Get<Batsmagic01AnimEvent>()?.WingHandle += Flap;
    }

    protected override void Begin()
    {
        rig.Play(2, "Standby", loop: true);
        picture.Order = Behind;
        unit.PlaceAt(unit.Transform.Position.AddY(-1));
        Run(Nested.Steps(Live()));
    }

    protected override void Die(NFDestroyEvent? e) => OnDes?.Invoke();

    IEnumerator Live()
    {
        var motion = unit.trans!;
        yield return null;
        motion.UseLimitBounds = false;
        motion.SetControlForceX(Force);
        motion.SetControlForceY(Force);
        motion.SetMaxDeflection(maxAngle);
        yield return Leap();
        yield return QelWaitTime.Wait(Start);

        var speed = Need<float>("speed") * Need<float>("speedrate");
        while (true)
        {
            yield return null;
            if (unit.team?.FirstOtherRole is not { } hero) continue;
            var way = hero.heart!.Position - unit.heart!.Position;
            Steer(speed * way.Unit());
            if (CheckUnits()) break;
        }
        yield return Dash();
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }

    IEnumerator Leap()
    {
        var start = unit.Transform.Position;
        var end = start + new Vector3(Rng.Range(5, 8) * (Rng.Unit < .5f ? -1 : 1), Rng.Range(-3, 5), 0);
        var height = Rng.Range(1, 3);
        var expose = Override(unit, IGNOREHARM, true);
        for (var elapsed = 0f; elapsed < LeapSeconds; elapsed += QelFixedUpdateManager.deltaTime)
        {
            var way = elapsed / LeapSeconds;
            unit.PlaceAt(Vector3.Lerp(start, end, way).AddY(height * 4 * way * (1 - way)));
            yield return null;
        }
        picture.Order = Before;
        yield return QelWaitTime.Wait(Pause);
        expose();
    }

    IEnumerator Dash()
    {
        After(LastSeconds, () => unit.MyDestroy(NFDestroyEvent.OfItself(unit)));
        var motion = unit.trans!;
        var target = unit.team?.FirstOtherRole?.heart!.Position ?? unit.Transform.Position;
        motion.SetMaxDeflection(180);
        Steer(default);
        rig.Play(2, "xuli");
        foreach (var sound in unit.GetSound(NFResType.Record, "attack")) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        yield return QelWaitTime.Wait(SwellSeconds);

        rig.Play(2, "attack1", loop: true);
        var dash = DashSpeed * Need<float>("speedrate") * (target - unit.Transform.Position).Unit();
        Steer(dash);
        motion.SetSpeed(dash.X / 2, dash.Y / 2);
        for (var elapsed = 0f; unit.Transform.Position.X > target.X - Beyond && elapsed < LongestDash; elapsed += QelFixedUpdateManager.deltaTime)
            yield return null;
    }

    /// <summary>Whether a hero is within reach of the dash.</summary>
    bool CheckUnits()
    {
        var heroes = NFPhysic2D.GetMaskLayers(unit.team!.type, "1,1,1,1,1", "1,0,1,1,1", out _);
        return NFA_DetectingUnit.Check扇形(unit.Transform.Position.XY(), MathF.Abs(checkXLength), 180, Vector2.UnitX, heroes).Exists(static met => met is NFRole);
    }

    void Steer(Vector3 speed) => unit.trans!.SetTargetSpeed(speed.X, speed.Y);

    void Flap()
    {
        foreach (var sound in unit.GetSound(NFResType.Record, "wing")) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
    }
}
