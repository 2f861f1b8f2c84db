/*
 * Moves units between paired doors. Once the tree reports the doors created, each live one gets
 * its look and the handlers that keep the shared list of visits. Each step MainTask drops the
 * visits of units that are gone and tests the rest; a visit that passes is removed and starts the
 * routine that carries the unit across.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Pairs the doors of "门集合": a unit that moves into one shrinks away and comes out of the other.</summary>
[Needs(Doors)]
public sealed class NFActionMount_10160Control : UnitScript<NFRangeItem>
{
    const string Doors = "门集合";

    /// <summary>How far a unit must move towards a door's centre, and how near to it it must be then.</summary>
    const float Commitment = .5f, Reach = 1;

    /// <summary>How far past the other door's centre it comes out.</summary>
    const float Exit = .5f;

    const float ScaleSeconds = .2f;

    readonly List<Visit> visits = [];

    protected override void Begin()
    {
        visits.Clear();
        EachStep(MainTask);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        // With fewer than two doors nothing is bound.
        if (name != "创建完成" || Need<List<NFUnitInfo>>(Doors) is not [var first, var second, ..] doors) return;
        foreach (var record in doors)
        {
            if (record.unit.Live() is not NFRangeItem door) continue;
            ShowEffect(door, isFirst: record == first);
            // The first door leads to the second, and any other door leads to the first.
            Bind(door, paired: record == first ? second : first);
        }
    }

    static void ShowEffect(NFUnit door, bool isFirst)
    {
        foreach (var look in door.Object.FindAllBelow<NFActionMount_Flag>(inactiveToo: true))
        {
            // Reads as (tag is "Left") != isFirst: the first door shows the looks without that
            // tag, the others those with it.
            var isSeen = look.tag == "Left" != isFirst;
            var effects = look.Object.FindAllBelow<Particles>(inactiveToo: true);
            if (effects.Count == 0) look.Object.Active = isSeen;
            foreach (var effect in effects)
            {
                if (isSeen) effect.Play();
                else effect.Stop();
            }
        }
    }

    /// <summary>
    /// The jump comes after .25 seconds, when the .2 second shrink is over. Growth is cut short
    /// after .1 seconds and set to its end, so the unit has its full size when its logic and
    /// collisions return.
    /// </summary>
    static IEnumerator UnitMoveToOtherTask(NFColliderUnit traveller, Vector3 from, Vector3 to, string? inEffect, string? outEffect)
    {
        var size = traveller.Transform.LocalScale;
        var scaling = traveller.Transform.Tween(Prop.Scale, Vector3.Zero, ScaleSeconds);
        // The lambda reads the variable when it runs, so it stops whichever tween is current, the
        // shrink or the later growth.
        traveller.Life.OnEnd(() => scaling.Stop());
        traveller.nfCollider.IgnoreFilter(stage: true, role: true, arrow: true, servant: true, range: true);
        traveller.AddPConver(STOPLOGIC, true);
        yield return QelWaitTime.Wait(.1f);

        Links.Play(inEffect, from);
        yield return QelWaitTime.Wait(.15f);

        traveller.trans?.SetPosition(to.X, to.Y);
        // Otherwise the trails would draw a streak from one door to the other.
        foreach (var trail in traveller.Object.FindAllBelow<Trail>()) trail.Clear();
        Links.Play(outEffect, to);
        scaling.Stop();
        scaling = traveller.Transform.Tween(Prop.Scale, size, ScaleSeconds);
        yield return QelWaitTime.Wait(.1f);

        scaling.Stop(complete: true);
        traveller.RemovePConver(STOPLOGIC, true);
        traveller.nfCollider.ResetFilter();
    }

    void Bind(NFRangeItem door, NFUnitInfo paired)
    {
        var record = door.GetInfo()!;
        While(door, () => door.OnCollideTriggerEnter += Enter, () => door.OnCollideTriggerEnter -= Enter);
        While(door, () => door.OnCollideTriggerLeave += Leave, () => door.OnCollideTriggerLeave -= Leave);

        void Enter(NFCollideEvent contact)
        {
            if (contact.target?.GetInfo() is not { } visitor) return;
            // A unit has one visit at most, so touching another door replaces the earlier visit
            // and its entry position.
            visits.RemoveAll(visit => visit.Unit == visitor);
            visits.Add(new(visitor, contact.target.Transform.Position.X, record, paired));
        }

        void Leave(NFCollideEvent contact) => visits.RemoveAll(visit => visit.Door == record && visit.Unit.unit == contact.target);
    }

    void MainTask()
    {
        // Goes backwards so that RemoveAt does not shift entries still to be checked.
        for (var i = visits.Count - 1; i >= 0; i--)
            if (NFUnitInfoTools.CheckNoneOrDes(visits[i].Unit) || Passes(visits[i])) visits.RemoveAt(i);
    }

    /// <summary>
    /// With the centre at X 10 and entry at 8.8, a unit at 9.4 passes: it has moved .6 towards the
    /// centre and is .6 away from it. At 9.2 it has moved only .4 and must wait; moving away makes
    /// the product negative and fails.
    /// </summary>
    bool Passes(Visit visit)
    {
        var traveller = (NFColliderUnit)visit.Unit.unit!;
        var (x, centre) = (traveller.Transform.Position.X, visit.Door.position.X);
        var moved = x - visit.EntryX;
        if (moved * (centre - visit.EntryX) <= 0 || MathF.Abs(moved) <= Commitment || MathF.Abs(x - centre) >= Reach) return false;
        // Keeps the direction of travel: a unit moving right comes out to the right of the other
        // door's centre.
        var to = visit.Paired.heartPosition.AddX(MathF.CopySign(Exit, moved));
        traveller.Life.Run(NFFight.current!, UnitMoveToOtherTask(traveller, visit.Door.heartPosition, to, EffectNamed("in"), EffectNamed("out")));
        return true;
    }

    /// <summary>A unit that touches a door, and where it was when it came in touch.</summary>
    readonly record struct Visit(NFUnitInfo Unit, float EntryX, NFUnitInfo Door, NFUnitInfo Paired);
}
