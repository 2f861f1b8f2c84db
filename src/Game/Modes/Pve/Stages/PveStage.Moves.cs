/*
 * Carries out what a step brings besides its goal. PveStage.Begin starts Begin(move) as a task of
 * its own, which waits, may bring a unit, and then moves the scenery or the hero. Until MoveOver,
 * the field moves holds back an ARRIVESTEP win. While Rests is true the enemies stand still and
 * Run doesn't update the sources. A mount is kept from JumpToMount until MountStop or Stop lets it
 * go.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>What comes with a step: moving scenery, the ride on a dragon, and enemies of its own.</summary>
public sealed partial class PveStage
{
    /// <summary>From where a mount comes.</summary>
    static readonly Vector3 mountStart = new(-24, 8, 0);

    /// <summary>
    /// Found anew by each move, and kept so that Stop can end its routine.
    /// </summary>
    PVEStepBackMoveControl? scenery;
    NFHarmableUnit? mount;

    /// <summary>A move is under way, and whether the enemies wait for it.</summary>
    bool moves;

    bool Rests { get; set; }

    IEnumerator Begin(PVEStepMove move)
    {
        // The stage can end or go on to another step during the wait, so the step is remembered
        // and a late move is dropped.
        var begun = step;
        yield return QelWaitTime.Wait(move.moveWaitTime);
        if (!IsPlaying || step != begun) yield break;
        if (move.pVEStepTriggerType == PVEStepTriggerType.CreateServant) Trigger(move.stepTriggerDatas);
        scenery = Object.FindBelow<PVEStepBackMoveControl>();
        if (move.stepMoveType == PVEStepMoveType.None || scenery is null) yield break;
        moves = true;
        if (!move.stepMovePass && move.stepMoveType != PVEStepMoveType.FollowUnit) Rest(true);
        var datas = move.stepMoveDatas;
        switch (move.stepMoveType)
        {
            case PVEStepMoveType.Translation:
                scenery.StartMove(datas[2], Read<float>(datas[0]), Read<float>(datas[1]), moveOverCallBack: MoveOver);
                break;
            case PVEStepMoveType.JumpToMount:
                // Goes on once the hero sits or the mount is no longer active, and at once if
                // there is no hero or no mount.
                yield return Mount(datas[1], Read<Vector2>(datas[2]));
                scenery.StartMoveRepier(datas[4], Read<float>(datas[3]));
                MoveOver();
                break;
            case PVEStepMoveType.MountStop:
                scenery.StartMoveStopRepier(datas[4], Read<float>(datas[0]));
                yield return QelWaitTime.Wait(Read<float>(datas[0]));
                yield return Dismount(Read<Vector2>(datas[2]));
                // With 0 the scenery makes no further move, so the move is over here; otherwise
                // the scenery calls MoveOver itself.
                if (Read<float>(datas[3]) is not 0 and var way) scenery.StartMove(datas[4], way, way, moveOverCallBack: MoveOver);
                else MoveOver();
                break;
            case PVEStepMoveType.FollowUnit when NFController.current?.role is { } hero:
                scenery.StartMoveFollow(datas[3], hero, Read<Area>(datas[0]), Read<List<Area>>(datas[2]), Read<float>(datas[1]));
                MoveOver();
                break;
        }
    }

    /// <summary>
    /// Also called when no rest was begun, which Rest ignores.
    /// </summary>
    void MoveOver()
    {
        moves = false;
        Rest(false);
    }

    void Trigger(string[] datas)
    {
        // Brings a unit from three texts: its place, its team and its name. Only a unit that has
        // an IStageBoss is given the stage to take its points from.
        var made = enemies.Bring(datas[2], Read<Vector2>(datas[0]).WithZ(), Read<TeamType>(datas[1]));
        if (made?.Get<IStageBoss>() is { } boss) boss.Enter(Object);
    }

    /// <summary>Lets the enemies wait, or go on.</summary>
    void Rest(bool rests)
    {
        // A call that changes nothing ends here, so the overrides below aren't set or lifted twice
        // in a row.
        if (Rests == rests) return;
        Rests = rests;
        foreach (var enemy in enemies.Living)
        {
            // The living can include units that aren't enemies; these go on during a rest.
            if (!enemy.IsEnemy) continue;
            enemy.Unit.Get<IStageBoss>()?.IsRunning = !rests;
            NFFight.Override(enemy.Unit, rests, NFUnit.StatusType.STOPLOGIC, NFUnit.StatusType.ISHOLD);
        }
    }

    /// <summary>Has a mount come for the hero, and waits until he sits.</summary>
    IEnumerator Mount(string templateId, Vector2 seat)
    {
        if (NFController.current?.role is not { } hero) yield break;
        mount = enemies.Bring(templateId, mountStart, TeamType.Left);
        if (mount is null) yield break;
        mount.SetP(StageValues.Rider, hero.GetInfo());
        mount.SetP(StageValues.RideTarget, seat.WithZ());
        while (mount.Active && !mount.GetP<bool>(StageValues.Riding)) yield return null;
    }

    /// <summary>Sends the mount away, and takes the hero to a place.</summary>
    IEnumerator Dismount(Vector2 place)
    {
        // Comes before the check for a hero, so that the mount is sent off even without one.
        LeaveMount();
        if (NFController.current?.role is not { } hero) yield break;
        const float JumpSeconds = 1, Height = 3;
        var (start, end) = (hero.Transform.Position, place.WithZ());
        for (var elapsed = 0f; elapsed < JumpSeconds; elapsed += QelFixedUpdateManager.deltaTime)
        {
            // The middle point lies twice Height above the midpoint, since a quadratic curve gets
            // only halfway to it. From y 4 to y 0 the midpoint is at 2 and the control point at 8,
            // so the hero is at 5 halfway, which is Height above the midpoint.
            hero.PlaceAt(Arcs.Bezier(start, (start + end) / 2 + 2 * Height * Vector3.UnitY, end, elapsed / JumpSeconds));
            yield return null;
        }
        // The loop stops short of the full time, so the hero is set on the exact place here.
        hero.PlaceAt(end);
        hero.trans?.SetUseGravity(true);
    }

    /// <summary>
    /// Forgets the mount in any case, so a second call does nothing.
    /// </summary>
    void LeaveMount()
    {
        if (mount is { Active: true }) mount.SetP(StageValues.RideOver, true);
        mount = null;
    }
}
