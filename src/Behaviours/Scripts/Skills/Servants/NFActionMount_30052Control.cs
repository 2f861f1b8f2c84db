/*
 * Drives one animation track per state of the octopus. CheckTask runs from the start, keeps the
 * flying track in line with IsGround and, once "停止发射" is set, calls Hunt with the distance moved
 * in the step. Hunt picks facing, pounce, crawl and hang from the tree's flags, and Cling pulls
 * the octopus to its victim. Switch keeps each bool equal to whether its track plays, so change
 * them only together.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Animates the octopus as it flies, crawls, pounces and hangs on, and keeps it on the body of its victim.</summary>
[Needs(Landed, Pouncing, Attacking, Hanging, Victim)]
public sealed class NFActionMount_30052Control : UnitScript<NFServant>
{
    const string Landed = "停止发射", Pouncing = "扑向目标", Attacking = "攻击状态", Hanging = "挂在身上", Victim = "抓住目标";
    const int IdleTrack = 0, FlyTrack = 3, MoveTrack = 4, PounceTrack = 5, HangTrack = 6;
    const float GroundTolerance = .3f;

    bool flies, pounces, crawls, hangs;

    /// <summary>One step has already asked to switch the move track; the second one does it.</summary>
    bool switchAsked;

    public Skeleton skeletonAnimation_normal = null!;

    /// <summary>
    /// With the stage's top at 2, a height of 2.2 counts as ground while falling or at rest, but
    /// not while rising, so a jump is in the air from its first step.
    /// </summary>
    public bool IsGround
    {
        get
        {
            var below = default(Area);
            unit.team?.other?.CheckStage(Transform.Position, GroundTolerance, out below);
            return Transform.Position.Y < below.Max.Y + GroundTolerance && unit.trans!.speed.Y <= 0;
        }
    }

    protected override void Begin()
    {
        flies = false;
        pounces = false;
        crawls = false;
        hangs = false;
        switchAsked = false;
        skeletonAnimation_normal.Object.Active = true;
        skeletonAnimation_normal.ClearAll();
        skeletonAnimation_normal.Play(IdleTrack, "idel", loop: true);
        // Begin has just set flies to false, so this call does start the track.
        Switch(ref flies, true, FlyTrack, "fei");
        Run(CheckTask());
    }

    protected override void Die(NFDestroyEvent? e) => skeletonAnimation_normal.Play(IdleTrack, "siwang");

    IEnumerator CheckTask()
    {
        while (true)
        {
            // Taken before the wait, so that the difference is the movement of one step.
            var lastX = Transform.Position.X;
            yield return null;
            if (skeletonAnimation_normal.Object.Active) Switch(ref flies, !IsGround, FlyTrack, "fei");
            if (Need<bool>(Landed)) Hunt(Transform.Position.X - lastX);
        }
    }

    void Hunt(float movedX)
    {
        // Without sideways movement the last facing stays.
        if (movedX != 0) Transform.Right = movedX > 0 ? Vector3.UnitX : -Vector3.UnitX;
        // Only turned on here; Cling turns it off once the octopus hangs on.
        if (Need<bool>(Pouncing)) Switch(ref pounces, true, PounceTrack, "tiao", loop: false);
        var attacks = Need<bool>(Attacking);
        Switch(ref hangs, attacks && Need<bool>(Hanging), HangTrack, "idle_02");
        if (attacks) Switch(ref crawls, false, MoveTrack, "idel");
        else if (crawls != (movedX != 0))
        {
            // A single odd step does not flip the animation. If a resting octopus moves in steps 1
            // and 2, step 1 only asks and step 2 starts the crawl.
            if (switchAsked) Switch(ref crawls, !crawls, MoveTrack, "idel");
            switchAsked = !switchAsked;
        }
        if (hangs) Cling();
    }

    void Cling()
    {
        Switch(ref pounces, false, PounceTrack, "tiao");
        // Without a living victim the octopus stays where it is.
        if (Need<NFUnitInfo>(Victim)?.unit.Live()?.heart is not { } heart) return;
        // Each step halves the gap: 4 becomes 2, then 1.
        var halfway = (Transform.Position + heart.Position) / 2;
        Transform.Position = halfway;
        // A sender's own position must follow too, besides the one of the Transform.
        if (unit.trans!.type == NFTransformType.Sender) unit.trans.SetPosition(halfway.X, halfway.Y);
    }

    void Switch(ref bool plays, bool wanted, int track, string animation, bool loop = true)
    {
        // Playing a track anew in each step would hold it at its first frame.
        if (plays == wanted) return;
        plays = wanted;
        if (wanted) skeletonAnimation_normal.Play(track, animation, loop);
        else skeletonAnimation_normal.Clear(track);
    }
}
