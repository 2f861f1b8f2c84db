/*
 * Turns each projectile that enters by adding torque once a frame, and sets the harm that it does
 * to the hero to zero. Enter puts it in two collections: myColliders, which MainTask works through
 * and which loses it when it leaves or gets too steep, and effectArrowHS, which Role_OnHarm checks
 * and which keeps it until End. Begin finds the hero and listens to his harm event.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Turns light projectiles away from its hero. One that has been inside can't hurt him while the shield lasts.</summary>
[Needs("time", "force")]
public sealed class NFActionMount_60035Control : WindScript
{
    const float DefaultRateFix = 20, TurnsPerSecond = 3;

    /// <summary>A projectile that rises or falls more steeply than this slope isn't turned any further.</summary>
    const float Steepest = 10;

    record struct Turned(NFUnitInfo Record, float Sign, int Turns = 0);

    readonly List<Turned> myColliders = [];
    readonly HashSet<NFUnitInfo> effectArrowHS = [];

    Held<NFRole> creatorRole;

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += Enter;
        unit.OnCollideTriggerLeave += Leave;
    }

    protected override void Begin()
    {
        base.Begin();
        Run(MainTask());
        // Without a creator, the first role of the team takes its place. If that isn't a live
        // hero, projectiles are still turned, but no harm is cancelled.
        unit.createrRole ??= unit.team?.roles.First?.Value.GetInfo();
        if (unit.createrRole?.unit.Live() is not NFRole hero) return;
        creatorRole = hero.Hold();
        While(hero, () => hero.OnHarm += Role_OnHarm, () => hero.OnHarm -= Role_OnHarm);
    }

    protected override void End()
    {
        myColliders.Clear();
        effectArrowHS.Clear();
        creatorRole = default;
    }

    void Role_OnHarm(NFHarmEvent harm)
    {
        if (harm.from is { } source && effectArrowHS.Contains(source)) harm.value = 0;
    }

    void Enter(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not NFArrow { tags: { } tags } arrow || tags.HasTag(Windproof)) return;
        // A mass equal to the limit is already too heavy here. The PveSummon tag lifts the mass
        // limit, but not the check for a second entry.
        if (MassOf(arrow) >= limitMass && !tags.HasTag("PveSummon") || myColliders.Exists(turned => turned.Record.unit == arrow)) return;
        var above = arrow.topPos!.Position.Y > unit.Transform.Position.Y;
        // On the right side a projectile above the centre gets 1 and one below it -1. On the left
        // side the signs are swapped.
        myColliders.Add(new(arrow.GetInfo()!, above == (unit.team?.type == TeamType.Right) ? 1 : -1));
        effectArrowHS.Add(arrow.GetInfo()!);
        RaiseAffectArrows();
        arrow.nfCollider.IgnoreUnit(creatorRole.Value);
        if (tags.HasTag(Curving) || tags.HasTag(Bubble)) arrow.dontAutoRotate = true;
    }

    void Leave(NFCollideEvent contact)
    {
        if (contact.target is not NFArrow arrow) return;
        myColliders.RemoveAll(turned => turned.Record.unit == arrow);
        arrow.nfCollider.UnIgnoreUnit(creatorRole.Value);
    }

    IEnumerator MainTask()
    {
        yield return null;
        var degrees = Need<float>("force") * unit.GetDefP("修正比率", DefaultRateFix);
        // The cast drops the fraction: an affect time of 2.5 gives 6. Turns is compared before it
        // is raised, so a projectile gets up to 7 turns, one a frame.
        var maxForceValue = TurnsPerSecond * (int)GamePara.windMaxAffectTime;
        for (var time = Need<float>("time"); time > 0; time -= Time.Delta)
        {
            myColliders.RemoveAll(static turned => NFUnitInfoTools.CheckNoneOrDes(turned.Record));
            for (var i = 0; i < myColliders.Count; i++)
            {
                var turned = myColliders[i];
                var arrow = turned.Record.unit!;
                var facing = arrow.Transform.Right;
                // A vertical facing would divide by zero below. The projectile is only passed over
                // and stays in the list.
                if (facing.X == 0 || turned.Turns > maxForceValue) continue;
                if (MathF.Abs(facing.Y / facing.X) > Steepest)
                {
                    // Stepping back keeps the loop from missing the entry that moves into this
                    // place. A slope of 10 is about 84 degrees.
                    myColliders.RemoveAt(i--);
                    continue;
                }
                myColliders[i] = turned with { Turns = turned.Turns + 1 };
                arrow.trans?.AddTorque(degrees * turned.Sign * TorquePerDegree(arrow));
            }
            yield return null;
        }
    }
}
