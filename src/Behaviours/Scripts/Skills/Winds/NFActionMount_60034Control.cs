using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A whirlwind. It throws each light projectile that enters upwards, and hurts the units that its trees list as inside.</summary>
[Needs("对英雄伤害")]
public sealed class NFActionMount_60034Control : WindScript
{
    /// <summary>What a projectile with a speed rate below 1 is sped up to.</summary>
    const float SlowArrowSpeed = 8.5f, SlowArrowRate = 1.6f;

    static readonly WaitSeconds harmInterval = new(.2f);

    /// <summary>The share of its speed that a projectile loses on each axis.</summary>
    static readonly Vector2 braking = new(.5f, .6f);

    protected override void Wake() => unit.OnCollideTriggerEnter += MyColliderEnter;

    protected override void Begin()
    {
        base.Begin();
        RunFrames(HarmTask());
    }

    IEnumerator HarmTask()
    {
        var damage = Need<float>("对英雄伤害");
        while (true)
        {
            if (unit.GetDefP<List<NFUnitInfo>>("范围内单位集合2", null) is { } inside)
                for (var i = 0; i < inside.Count; i++)
                    if (inside[i].unit.Live() is NFHarmableUnit target) Harm(target, damage);
            yield return harmInterval;
        }
    }

    void MyColliderEnter(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not NFArrow { trans: { } motion, tags: { } tags } arrow) return;
        if (tags.HasTag(Ray) || MassOf(arrow) > limitMass) return;
        RaiseAffectArrows();
        var speed = motion.speed;
        var perDegree = TorquePerDegree(arrow);
        motion.AddTorque(perDegree * (TargetAngle(arrow) - Heading(motion)));
        motion.AddImpulse(0, 0, openG: true);
        StopSteering(motion);
        if (arrow.GetDefP("speedrate", 1f) < 1)
        {
            speed = speed.Unit() * SlowArrowSpeed;
            motion.SetSpeed(speed.X, speed.Y);
            arrow.SetP("speedrate", SlowArrowRate);
        }
        var resistance = Vector2.Abs(speed) * braking * perDegree;
        motion.AddResistance(resistance.X, resistance.Y);
        arrow.GetDefP<List<float>>("speedrate_rateAdd", null, noSec: true)?.Clear();
        arrow.GetDefP<List<float>>("speedrate_rateDiff", null, noSec: true)?.Clear();
    }

    /// <summary>75 to 80 or 100 to 105 degrees. Both clients move a projectile themselves, so the draw is seeded with ids that they share.</summary>
    float TargetAngle(NFArrow arrow)
    {
        var draw = new Random(unchecked(arrow.id * 7919 + unit.id)).NextSingle();
        var angle = draw > .5f ? 75 + (draw - .5f) * 10 : 105 - draw * 10;
        return unit.team?.type == TeamType.Right ? 180 - angle : angle;
    }
}
