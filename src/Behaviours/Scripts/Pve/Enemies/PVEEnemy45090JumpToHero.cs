/*
 * Runs the dragon's visit as one routine: it waits for a target, comes in on an arc, lets the hero
 * leap onto it, waits for the end of the ride, then flies out and destroys its unit. Unit values
 * carry the progress: Arrived and Riding are set here, RideTarget and RideOver only read.
 * NFActionMount_45090Move starts its steering once Riding is set.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.StageValues;

namespace Keepfall.Game;

/// <summary>The dragon that comes for the hero, carries him and flies away again.</summary>
[Needs(RideTarget, Arrived, Rider, Riding, RideOver)]
public sealed class PVEEnemy45090JumpToHero : StageEnemyScript
{
    const string Arrived = "飞到";
    const float Pause = 1, LeaveDelay = .5f, LeaveSeconds = 6;

    /// <summary>From the middle of its way to the centre of the arc on which it comes, and its way out.</summary>
    static readonly Vector3 arcCentre = new(2, -6, 0), wayOut = new(-10, 12, 0);

    /// <summary>Seconds of its way here, and of the hero's jump onto it.</summary>
    public float flyTime = 5, heroJumpTime = 2;

    /// <summary>Where the hero sits.</summary>
    public Transform folloeTrans = null!;

    Routine? ride;

    NFUnit? HeroUnit => Need<NFUnitInfo>(Rider)?.unit.Live();

    protected override void Begin() => Act(ref ride, Live());

    /// <summary>
    /// Puts the hero back on the seat each late frame from Riding until RideOver, so that he
    /// follows the dragon however it was moved.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (Life.Alive && Need<bool>(Riding) && !Need<bool>(RideOver)) HeroUnit?.PlaceAt(folloeTrans.Position);
    }

    IEnumerator Live()
    {
        yield return null;
        motion?.SetUseGravity(false);
        while (Need<Vector3>(RideTarget) == default) yield return null;
        yield return Come(Need<Vector3>(RideTarget));
        yield return Seconds(Pause);
        yield return TakeHero();
        while (!Need<bool>(RideOver)) yield return null;
        GameWidget.instance?.ShowFlyCtrl(false);
        yield return Seconds(LeaveDelay);
        // The control point lies 3 above the middle of the way: from (0, 0) to (-10, 12) it is
        // (-5, 9), so the dragon passes (-5, 7.5) at half time.
        yield return Move(unit, Place, Place + wayOut, Place + wayOut / 2 + 3 * Vector3.UnitY, LeaveSeconds);
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }

    IEnumerator Come(Vector3 target)
    {
        var start = Place;
        var centre = (start + target) / 2 + arcCentre;
        var elapsed = 0f;
        while (elapsed < flyTime)
        {
            yield return null;
            elapsed += Time.Delta;
            Place = centre + Arcs.Slerp(start - centre, target - centre, Math.Min(elapsed / flyTime, 1));
        }
        unit.SetP(Arrived, true);
        motion?.SetTargetSpeed(0, 0);
        motion?.SetSpeed(0, 0);
    }

    IEnumerator TakeHero()
    {
        // Without a living hero of this type Riding stays false, and the caller still waits for
        // RideOver before it leaves.
        if (HeroUnit is not NFColliderUnit hero) yield break;
        hero.trans?.SetUseGravity(false);
        var (start, seat) = (hero.Transform.Position, folloeTrans.Position);
        yield return Move(hero, start, seat, (start + seat) / 2 + new Vector3(0, seat.Y + 2, 0), heroJumpTime);
        unit.SetP(Riding, true);
    }

    static IEnumerator Move(NFUnit unit, Vector3 from, Vector3 to, Vector3 control, float seconds)
    {
        var elapsed = 0f;
        while (elapsed < seconds)
        {
            yield return null;
            elapsed += Time.Delta;
            unit.PlaceAt(Arcs.Bezier(from, control, to, Math.Min(elapsed / seconds, 1)));
        }
    }
}
