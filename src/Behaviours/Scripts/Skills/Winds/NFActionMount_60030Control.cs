/*
 * Keeps a record of each unit that the wind has taken up, until it leaves, is destroyed or the
 * script ends. Enter fixes the direction of the push and lets Deflect take the steering from light
 * projectiles. MainTask then pushes every recorded unit once a frame until its share of force is
 * spent or the time is over, and Leave gives a bubble its motion back. Begin calls the base first,
 * because Enter compares masses with the limitMass that is read there.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Pushes light units away from the area's centre, each with a limited total force. Light projectiles lose their steering.</summary>
[Needs("time", "force")]
public sealed class NFActionMount_60030Control : WindScript
{
    const float HeaviestDeflected = 50, DefaultRateFix = 2.67f, BubbleLift = 3;

    /// <summary>Degrees added to the heading of a curving projectile above and below the centre, to give its turn.</summary>
    const float CurlAbove = 10, CurlBelow = -2;

    /// <summary>The motion that a bubble gets back when it leaves.</summary>
    readonly record struct ShuiPaoStruct(Vector2 speed, float force_x, float force_y);

    /// <summary>
    /// Spent counts the force before Push scales it, so a unit that is hardly moved uses up its
    /// share just as fast. Saved is set for bubbles only.
    /// </summary>
    record struct Caught(NFUnitInfo Record, Vector2 Direction, ShuiPaoStruct? Saved, float Spent = 0);

    readonly List<Caught> myColliders = [];

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += Enter;
        unit.OnCollideTriggerLeave += Leave;
    }

    protected override void Begin()
    {
        base.Begin();
        Run(MainTask());
    }

    protected override void End() => myColliders.Clear();

    int IndexOf(NFUnit target) => myColliders.FindIndex(caught => caught.Record.unit == target);

    void Enter(NFCollideEvent contact)
    {
        var target = contact.target!;
        if (!Life.Alive || IndexOf(target) >= 0 || MassOf(target) > limitMass || target.tags!.HasTag(Windproof)) return;
        RaiseAffectArrows();
        // Decided once on entry, so a unit pushed across the centre keeps its direction. One level
        // with the centre is pushed up.
        var direction = new Vector2(SideOf(target), target.Transform.Position.Y < unit.Transform.Position.Y ? -1 : 1);
        var saved = target is NFArrow { trans: { } motion } arrow && MassOf(arrow) <= HeaviestDeflected ? Deflect(arrow, motion) : null;
        myColliders.Add(new(target.GetInfo()!, direction, saved));
    }

    static ShuiPaoStruct? Deflect(NFArrow arrow, NFTransform motion)
    {
        ShuiPaoStruct? saved = null;
        if (arrow.tags!.HasTag(Bubble))
        {
            arrow.dontAutoRotate = true;
            // Has to be read before StopSteering sets these values to zero.
            saved = new(motion.speed, motion.controlForceX, motion.controlForceY);
        }
        else
        {
            motion.SetUseGravity(true);
            motion.AddImpulse(0, 0, openG: true);
        }
        StopSteering(motion);
        return saved;
    }

    void Leave(NFCollideEvent contact)
    {
        if (IndexOf(contact.target!) is not (>= 0 and var index)) return;
        if (myColliders[index] is { Saved: { } saved, Record.destroyed: false } && contact.target!.trans is { } motion)
        {
            // The old speed returns as a target, together with the control forces, and not as the
            // current speed. Other projectiles have no saved motion and stay without steering.
            motion.SetTargetSpeed(saved.speed.X, saved.speed.Y);
            motion.SetControlForceX(saved.force_x);
            motion.SetControlForceY(saved.force_y);
        }
        myColliders.RemoveAt(index);
    }

    IEnumerator MainTask()
    {
        yield return null;
        var force = Need<float>("force");
        var stepForce = force * QelFixedUpdateManager.deltaTime * unit.GetDefP("修正比率", DefaultRateFix);
        // The rate is in stepForce but not in this limit, so a higher rate reaches it sooner. With
        // a force of 10, steps of .02 seconds, the default rate and an affect time of 2, a step is
        // .534 and the limit 20, which takes 38 pushes.
        var maxForceValue = GamePara.windMaxAffectTime * force;
        for (var time = Need<float>("time"); time > 0; time -= Time.Delta)
        {
            myColliders.RemoveAll(static caught => NFUnitInfoTools.CheckNoneOrDes(caught.Record));
            for (var i = 0; i < myColliders.Count; i++)
            {
                var caught = myColliders[i];
                if (caught.Spent >= maxForceValue) continue;
                myColliders[i] = caught with { Spent = caught.Spent + stepForce };
                Push(caught.Record.unit!, caught.Direction * stepForce);
            }
            yield return null;
        }
    }

    void Push(NFUnit target, Vector2 push)
    {
        if (target.trans is not { } motion) return;
        // A unit that faces level gets the whole vertical push, one that faces straight up or down
        // none. A facing of (.6, .8) gets .75 of it.
        push.Y *= MathF.Abs(Flatness(target));
        if (target.tags!.HasTag(Bubble)) push = new(0, push.Y * BubbleLift);
        motion.AddImpulse(push.X, push.Y);
        if (!target.tags.HasTag(Curving) || MassOf(target) > HeaviestDeflected) return;
        var curl = target.Transform.Position.Y > unit.Transform.Position.Y ? CurlAbove : CurlBelow;
        motion.AddTorque((Heading(motion) + curl) * TorquePerDegree(target));
    }
}
